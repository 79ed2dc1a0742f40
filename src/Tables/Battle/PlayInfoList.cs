namespace Vantor.Data.Scheme.Info;

/// <summary>Table of scripted sequences, which the code calls rounds. Nothing plays them yet.</summary>
[Table("Play.txt")]
public sealed class PlayInfoList
{
    public Dictionary<int, RoundInfo> _List;
}

/// <summary>A scripted sequence of actions.</summary>
public sealed class RoundInfo
{
    [RowId] public int RoundId;
    public List<ActionInfo> ActionInfoList;
}

/// <summary>Something that a unit does in a scripted sequence. Nothing plays these sequences yet.</summary>
public sealed class ActionInfo
{
    public int Id;
    public int Object1;
    public int Object2;
    public int Location_X;
    public int Location_Y;
    public int Event;
    public int Time;
    public int Value;
    public int Skill;
    public int HeroId;
    public int SoliderId;
    public int SoliderNum;
}

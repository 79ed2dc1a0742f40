namespace Vantor.Data.Scheme.Info;

/// <summary>Table of what skills do, step by step. No file of the game contains it yet.</summary>
public sealed class SkillActionInfoList
{
    public Dictionary<int, SkillActionInfo> _List;
}

/// <summary>What one skill shows in a battle, step by step.</summary>
public sealed class SkillActionInfo
{
    public int Id;
    /// <summary>The steps that are shown one after another.</summary>
    public List<SingleBev> seqBev;
    /// <summary>Ids of the skills that are shown at the same time.</summary>
    public List<int> parallelIds;
}

/// <summary>A step of a skill: the behaviour that is shown, with its arguments. Their meaning and units aren't known.</summary>
public sealed class SingleBev
{
    public int bevId;
    public int time;
    public int objectId;
    public int objectType;
    public int arg1;
    public int arg2;
    public int soundId;
    public bool bArg;
}

namespace Vantor.Data.Scheme.Info;

/// <summary>The player's levels, and when and where each feature of the game opens.</summary>
[Table("Account.txt")]
public sealed class AccountInfoList
{
    /// <summary>By <see cref="FunctionOpenType"/>.</summary>
    public Dictionary<short, FunctionPositionInfo> _FunctionPostionInfoList;
    /// <summary>By <see cref="FunctionOpenType"/>.</summary>
    public Dictionary<short, FunctionInfo> FunctionInfoList;
    /// <summary>By player level.</summary>
    public Dictionary<short, AccountInfo> _List;
    public List<FunctionNotice> FunctionNoticeList;
}

/// <summary>Where on the map a feature is found.</summary>
public sealed class FunctionPositionInfo
{
    [RowOf(typeof(NPCInfoList))] public int NpcId;
    public int PosX;
    public int PosY;
}

/// <summary>When a feature opens, and what the player gets for it.</summary>
public sealed class FunctionInfo
{
    /// <summary>The player level needed.</summary>
    public short Level;
    /// <summary>The expedition stage needed; 0 for none, -1 for never.</summary>
    public int OpenDungeon;
    /// <summary>The arena class needed, from 1; 0 for none, -1 for never.</summary>
    public int OpenArena;
    [TextId] public int NameId;
    [TextId] public int DescId;
    [TextId] public int DescId2;
    public List<QuestReward> AwardRes;
}

public sealed class AccountInfo
{
    /// <summary>Experience that the level takes.</summary>
    public int EXP;
    /// <summary>The highest level of buildings at this player level.</summary>
    public byte BuildLimit;
    /// <summary>The highest level of heroes at this player level.</summary>
    public byte HeroLimit;
}

/// <summary>The features that a level opens, told ahead.</summary>
public sealed class FunctionNotice
{
    public int level;
    /// <summary>Each a <see cref="FunctionOpenType"/>.</summary>
    public List<short> FuncIdList;
}

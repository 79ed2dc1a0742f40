namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the player levels, and of when and where each feature of the game opens.</summary>
[Table("Account.txt")]
public sealed class AccountInfoList
{
    /// <summary>Keyed by <see cref="FunctionOpenType"/>.</summary>
    public Dictionary<short, FunctionPositionInfo> _FunctionPostionInfoList;
    /// <summary>Keyed by <see cref="FunctionOpenType"/>.</summary>
    public Dictionary<short, FunctionInfo> FunctionInfoList;
    /// <summary>Keyed by player level.</summary>
    public Dictionary<short, AccountInfo> _List;
    public List<FunctionNotice> FunctionNoticeList;
}

/// <summary>The place on the world map where a feature is found. Not used: the table has no such rows.</summary>
public sealed class FunctionPositionInfo
{
    [RowOf(typeof(NPCInfoList))] public int NpcId;
    public int PosX;
    public int PosY;
}

/// <summary>What a player needs for a feature to open, and the reward for opening it.</summary>
public sealed class FunctionInfo
{
    /// <summary>The player level required.</summary>
    public short Level;
    /// <summary>The expedition stage required; 0 for none, -1 if the feature never opens.</summary>
    public int OpenDungeon;
    /// <summary>The arena tier required, starting at 1; 0 for none, -1 if the feature never opens.</summary>
    public int OpenArena;
    [TextId] public int NameId;
    /// <summary>Text that tells players that the feature brings an item they lack, such as "Raids bring {0}."</summary>
    [TextId] public int DescId;
    /// <summary>Text that introduces the feature when it opens. A copy of <see cref="DescId"/> if there is no such text.</summary>
    [TextId] public int DescId2;
    public List<QuestReward> AwardRes;
}

/// <summary>A player level: the experience that it needs, and what it allows.</summary>
public sealed class AccountInfo
{
    /// <summary>Experience required to rise from the previous level to this one.</summary>
    public int EXP;
    /// <summary>Maximum level of the core at this player level, counted from 1.</summary>
    public byte BuildLimit;
    /// <summary>Maximum level of heroes at this player level.</summary>
    public byte HeroLimit;
}

/// <summary>The features that open at a player level. Not used.</summary>
public sealed class FunctionNotice
{
    /// <summary>The player level.</summary>
    public int level;
    /// <summary>The features, each a value of <see cref="FunctionOpenType"/>.</summary>
    public List<short> FuncIdList;
}

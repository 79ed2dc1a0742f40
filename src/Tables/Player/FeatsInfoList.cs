namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the feats: ranks with several grades. Each grade gives a daily reward.</summary>
[Table("Feats.txt")]
public sealed class FeatsInfoList
{
    /// <summary>The ranks, starting with rank 1.</summary>
    public List<FeatsLevelInfo> _List;
}

/// <summary>A rank of feats with its grades.</summary>
public sealed class FeatsLevelInfo
{
    [TextId] public int NameId;
    /// <summary>The grades, starting with the lowest.</summary>
    public List<FeatsInfo> _LevelList;
}

/// <summary>A grade within a rank of feats: its conditions and rewards.</summary>
public sealed class FeatsInfo
{
    /// <summary>The expedition stage that the player must have won.</summary>
    public int DungeonXp;
    [Unread] public int SaveHomeXp;
    /// <summary>The player level required.</summary>
    public int LvXp;
    /// <summary>The level of the core that is required, counted from 1.</summary>
    public int BuildingXp;
    /// <summary>The power that the player must have.</summary>
    public int Pow;
    /// <summary>Rewards for reaching the grade.</summary>
    public List<QuestReward> FirstItems;
    /// <summary>Rewards that the player can claim every day.</summary>
    public List<QuestReward> DailyItems;
}

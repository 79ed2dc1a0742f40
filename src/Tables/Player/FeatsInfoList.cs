namespace Vantor.Data.Scheme.Info;

/// <summary>The ladder of feats: ranks, each with its steps.</summary>
[Table("Feats.txt")]
public sealed class FeatsInfoList
{
    /// <summary>Rank 1 first.</summary>
    public List<FeatsLevelInfo> _List;
}

public sealed class FeatsLevelInfo
{
    [TextId] public int NameId;
    /// <summary>Step 1 first.</summary>
    public List<FeatsInfo> _LevelList;
}

public sealed class FeatsInfo
{
    public int DungeonXp;
    public int SaveHomeXp;
    public int LvXp;
    public int BuildingXp;
    public int Pow;
    public List<QuestReward> FirstItems;
    public List<QuestReward> DailyItems;
}

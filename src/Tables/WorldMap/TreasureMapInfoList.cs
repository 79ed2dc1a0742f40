namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the treasure maps, and of how long their treasures exist.</summary>
[Table("TreasureMap.txt")]
public sealed class TreasureMapInfoList
{
    /// <summary>The first entry is the map for one player, the third the map for a team. The second only contains the rewards of the first.</summary>
    public Dictionary<int, TreasureMapInfo> _List;
    /// <summary>Seconds until a treasure disappears.</summary>
    public int ExistTime;
    [Unread][TextId] public int TextId;
    [Unread] public int OpenTime;
    [Unread] public int PriTreaNum;
    [Unread] public int PubTreaNum;
}

/// <summary>A treasure map, or only the rewards of one.</summary>
public sealed class TreasureMapInfo
{
    [ItemId] public int ItemId;
    /// <summary>Number of free treasure maps of this kind per day.</summary>
    public int Times;
    /// <summary>Ids of the items in the treasure; null if there are none.</summary>
    [AbsentIsEmpty][ItemId] public int[]? RewardIcon;
}

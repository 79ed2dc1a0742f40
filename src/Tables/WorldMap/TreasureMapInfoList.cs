namespace Vantor.Data.Scheme.Info;

/// <summary>Treasure maps and how long their treasures last.</summary>
[Table("TreasureMap.txt")]
public sealed class TreasureMapInfoList
{
    public Dictionary<int, TreasureMapInfo> _List;
    public int ExistTime;
    [TextId] public int TextId;
    public int OpenTime;
    public int PriTreaNum;
    public int PubTreaNum;
}

public sealed class TreasureMapInfo
{
    [ItemId] public int ItemId;
    public int Times;
    /// <summary>Absent (null) when there are none.</summary>
    [AbsentIsEmpty][ItemId] public int[]? RewardIcon;
}

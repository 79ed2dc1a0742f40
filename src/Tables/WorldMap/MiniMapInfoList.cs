namespace Vantor.Data.Scheme.Info;

/// <summary>The characters that the mini-map of each map shows.</summary>
[Table("MiniMap.txt")]
public sealed class MiniMapInfoList
{
    public Dictionary<int, MiniMapInfo> _List;
}

public sealed class MiniMapInfo
{
    [RowId] public int MapId;
    /// <summary>By NPC id.</summary>
    public Dictionary<int, NpcNode> NpcNodeList;
}

public sealed class NpcNode
{
    [RowId][RowOf(typeof(NPCInfoList))] public int NpcId;
    public int PointX;
    public int PointY;
    /// <summary>The items that it gives, 0 for none.</summary>
    [ItemId] public int Gain1;
    [ItemId] public int Gain2;
    [ItemId] public int Gain3;
    [ItemId] public int Gain4;
    public int LimitNum;
    public int LockTips;
    /// <summary>1 shows a mark.</summary>
    public int RewardTips;
}

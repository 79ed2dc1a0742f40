namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the NPCs that are shown on the mini-map of each map.</summary>
[Table("MiniMap.txt")]
public sealed class MiniMapInfoList
{
    public Dictionary<int, MiniMapInfo> _List;
}

/// <summary>The NPCs that the mini-map of one map shows.</summary>
public sealed class MiniMapInfo
{
    [RowId] public int MapId;
    /// <summary>Keyed by NPC id.</summary>
    public Dictionary<int, NpcNode> NpcNodeList;
}

/// <summary>An NPC on the mini-map.</summary>
public sealed class NpcNode
{
    [RowId][RowOf(typeof(NPCInfoList))] public int NpcId;
    /// <summary>Column of the NPC's cell if the NPC only appears during a monster siege; otherwise not used.</summary>
    public int PointX;
    /// <summary>Row of the NPC's cell if the NPC only appears during a monster siege; otherwise not used.</summary>
    public int PointY;
    /// <summary>Id of an item that the NPC gives; 0 for none.</summary>
    [ItemId] public int Gain1;
    [ItemId] public int Gain2;
    [ItemId] public int Gain3;
    [ItemId] public int Gain4;
    [Unread] public int LimitNum;
    /// <summary>1 if the NPC is shown with a lock while the player can't use the NPC's feature yet.</summary>
    public int LockTips;
    /// <summary>1 if the NPC is marked while a reward is available.</summary>
    public int RewardTips;
}

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the NPCs that the mini-map shows.</summary>
public sealed partial class MiniMapInfoMgr
{
    public MiniMapInfoList aMiniMapInfoList = SchemeTable.Read<MiniMapInfoList>();

    public MiniMapInfo? GetMiniMap(int mapId) => aMiniMapInfoList._List.GetValueOrDefault(mapId);

    public bool ContainsNpc(int mapId, int npcId) => GetNpcNode(mapId, npcId) != null;

    public NpcNode? GetNpcNode(int mapId, int npcId) => GetNpcNodes(mapId)?.GetValueOrDefault(npcId);

    public Dictionary<int, NpcNode>? GetNpcNodes(int mapId) => GetMiniMap(mapId)?.NpcNodeList;
}

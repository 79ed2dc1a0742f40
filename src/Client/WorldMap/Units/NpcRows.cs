using GameUtils;
using Vantor.Game.GameResources;

namespace Vantor.Game.WorldMap;

/// <summary>What the design tables say of the monsters and people on the map.</summary>
internal static class NpcRows
{
    private static readonly HashSet<int> _told = [];

    /// <summary>Null for one who can't be shown; the log says so once.</summary>
    public static NPCInfo? Find(int npcId)
    {
        var row = SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(npcId);
        var mistake = row == null ? "has no row" : ResourcesMgr.GetInstance().GetWorldMapAssetInfo(row.IslandAvatar) == null ? "has no island" : null;
        if (mistake == null)
        {
            return row;
        }
        if (_told.Count == 0)
        {
            ProcessWide.OnForget(_told.Clear);
        }
        if (_told.Add(npcId))
        {
            Log.Warning($"NPC {npcId} {mistake}: nobody sees him on the map");
        }
        return null;
    }
}

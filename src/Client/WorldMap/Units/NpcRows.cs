using GameUtils;
using Vantor.Game.GameResources;

namespace Vantor.Game.WorldMap;

/// <summary>Finds the rows of NPCs and monsters in the design tables.</summary>
internal static class NpcRows
{
    private static readonly HashSet<int> _reportedIds = [];

    /// <summary>Returns the row of an NPC or monster; null if it can't be shown, which is logged once.</summary>
    public static NPCInfo? Find(int npcId)
    {
        var row = SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(npcId);
        if (row != null && ResourcesMgr.GetInstance().GetWorldMapAssetInfo(row.IslandAvatar) != null)
        {
            return row;
        }
        if (_reportedIds.Count == 0)
        {
            ProcessWide.AddReset(_reportedIds.Clear); // each test starts with an empty set
        }
        if (_reportedIds.Add(npcId))
        {
            var reason = row == null ? "it has no row in the table of NPCs" : $"WorldMapRes.json has no model {row.IslandAvatar} for its island";
            Log.Warning($"NPC {npcId} isn't shown on the map: {reason}");
        }
        return null;
    }
}

using GameUtils;

namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that exists only in this client. Its id is unique among all such monsters.</summary>
public abstract class LocalMonsterData : MonsterData
{
    /// <summary>The ids of all monsters that exist only in this client; null until first needed.</summary>
    private static HashSet<ulong>? _usedIds;

    /// <summary>The lowest id that is free.</summary>
    public static ulong vaildId
    {
        get
        {
            var id = 1ul;
            while (UsedIds.Contains(id))
            {
                id++;
            }
            return id;
        }
    }

    /// <summary>Reserves an id for a new monster.</summary>
    public static void NotifyAddVaildId(ulong id) => UsedIds.Add(id);

    /// <summary>Makes the id of a removed monster free again.</summary>
    public static void NotifyRemoveVaildId(ulong id) => UsedIds.Remove(id);

    private static HashSet<ulong> UsedIds
    {
        get
        {
            if (_usedIds == null)
            {
                ProcessWide.AddReset(static () => _usedIds = null);
                _usedIds = [];
            }
            return _usedIds;
        }
    }
}

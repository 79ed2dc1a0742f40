using GameUtils;

namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that exists only in this client. Its id is unique among all such monsters.</summary>
public abstract class LocalMonsterData : MonsterData
{
    /// <summary>The ids of the existing monsters; null until first needed.</summary>
    private static HashSet<ulong>? _used;

    /// <summary>The lowest id that is free.</summary>
    public static ulong vaildId
    {
        get
        {
            var id = 1ul;
            while (Used.Contains(id))
            {
                id++;
            }
            return id;
        }
    }

    /// <summary>Reserves an id for a new monster.</summary>
    public static void NotifyAddVaildId(ulong id) => Used.Add(id);

    /// <summary>Makes the id of a removed monster free again.</summary>
    public static void NotifyRemoveVaildId(ulong id) => Used.Remove(id);

    private static HashSet<ulong> Used
    {
        get
        {
            if (_used == null)
            {
                ProcessWide.AddReset(static () => _used = null);
                _used = [];
            }
            return _used;
        }
    }
}

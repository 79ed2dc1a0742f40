using GameUtils;

namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that the server doesn't know. Its id is unique among all such monsters.</summary>
public abstract class LocalMonsterData : MonsterData
{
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

    public static void NotifyAddVaildId(ulong id) => Used.Add(id);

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

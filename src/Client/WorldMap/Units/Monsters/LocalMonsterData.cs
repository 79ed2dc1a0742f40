using GameUtils;

namespace Vantor.Game.WorldMap;

/// <summary>A monster that no server knows. Its id is one that no other such monster has.</summary>
public abstract class LocalMonsterData : MonsterData
{
    private static HashSet<ulong>? _used;

    /// <summary>The smallest that is free.</summary>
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
                ProcessWide.OnForget(static () => _used = null);
                _used = [];
            }
            return _used;
        }
    }
}

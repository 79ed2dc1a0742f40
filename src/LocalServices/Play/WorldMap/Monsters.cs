using MapMsg;
using Vantor.Data.Scheme.Info;

namespace Vantor.LocalServices;

/// <summary>The monsters of the world map: in each lair a lord, with his guards around him.</summary>
internal sealed class Monsters
{
    /// <summary>No monster has the id of one that the client makes itself: those count from 1.</summary>
    private const ulong _firstId = 1_000_000;

    /// <summary>Cells around a lair that belong to it.</summary>
    private const int _reach = 6;

    private readonly List<(ST_MAP_MONSTER_LORD_FACADE Lord, ST_MAP_MONSTER_LORD_GUARD_FACADE[] Guards)> _lairs = [];

    public Monsters(SeaChart chart, DesignTables tables)
    {
        var kinds = tables.Get<LordMonsterInfoList>()._List.Values.ToArray();
        var id = _firstId;
        for (var i = 0; i < chart.Lairs.Count && kinds.Length > 0; i++)
        {
            var (kind, (x, y)) = (kinds[i % kinds.Length], chart.Lairs[i]);
            var lord = new ST_MAP_MONSTER_LORD_FACADE { Id = id++, CfgId = kind.LordId, Point = new() { X = x, Y = y } };
            _lairs.Add((lord, [.. kind.LordGuardMonsters.Values.Select(guard => new ST_MAP_MONSTER_LORD_GUARD_FACADE
            {
                Id = id++,
                CfgId = guard.Id,
                Point = new() { X = x + guard.OffsetX, Y = y + guard.OffsetY },
                LordId = lord.Id,
                LordPoint = lord.Point,
            })]));
        }
    }

    public bool AreAt((int X, int Y) cell) => _lairs.Exists(lair => Math.Abs(lair.Lord.Point.X - cell.X) <= _reach && Math.Abs(lair.Lord.Point.Y - cell.Y) <= _reach);

    /// <summary>Adds those that stand in a view.</summary>
    public void Show(MSG_RESP_MAP_VIEW_DETAIL_INFO view, Func<ST_MAP_POINT, bool> isInView)
    {
        foreach (var (lord, guards) in _lairs)
        {
            if (isInView(lord.Point))
            {
                view.MonsterLordList.Add(lord);
            }
            view.MonsterLordGuardList.Add(guards.Where(guard => isInView(guard.Point)));
        }
    }
}

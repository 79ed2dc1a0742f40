using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>After a battle the player sees the monster die that he has beaten.</summary>
public sealed class DelayDieTask : IDelayTask
{
    /// <summary>Seconds until the clouds have opened, and the monster stands there.</summary>
    private const float _untilSeen = 2.5f;

    private readonly MapBase _map;
    private readonly UnitData _monster;

    /// <summary>Where it stood. One that comes after it may have its number, but another place.</summary>
    private readonly Vector2Int _cell;

    /// <param name="monster">As it is before the battle.</param>
    public DelayDieTask(MapBase map, UnitData monster)
    {
        _map = map;
        _monster = WorldMapData.CreateUnit(monster.uType)!;
        _monster.CloneFrom(monster);
        _cell = monster.cellPos;
    }

    /// <summary>A result counts for one battle.</summary>
    public void Execute()
    {
        const int victory = 1;
        if (_map.delayTaskMgr.TakeCacheParam<BattleResult>("BattleResult") is not { result: victory } || IsAnotherThere())
        {
            return;
        }
        var monster = _map.logic.homeLayerLogic.AddUnitLogic(_monster);
        if (monster != null && monster.view == null) // one that is still shown lives on
        {
            GameEffectMgr.Instance.StarTimer(_untilSeen, Die);
        }
    }

    private bool IsAnotherThere() => Find() is { } monster && monster.data.cellPos != _cell;

    private UnitLogic? Find() => _map.logic.homeLayerLogic.GetUnitLogic(_monster.uType, _monster.id);

    private void Die()
    {
        if (_map != null && !IsAnotherThere() && Find() is { } monster)
        {
            monster.data.state = EUnitState.Death;
            monster.NotifyDataChanged();
        }
    }
}

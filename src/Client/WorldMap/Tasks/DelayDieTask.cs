using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>After a battle the player sees the monster die that he has beaten.</summary>
public sealed class DelayDieTask : IDelayTask
{
    /// <summary>Seconds until the clouds have opened, and the monster stands there.</summary>
    private const float _untilSeen = 2.5f;

    private readonly MapBase _map;
    private readonly UnitData _monster;

    /// <param name="monster">As it is before the battle.</param>
    public DelayDieTask(MapBase map, UnitData monster)
    {
        _map = map;
        _monster = WorldMapData.CreateUnit(monster.uType)!;
        _monster.CloneFrom(monster);
    }

    /// <summary>A result counts for one battle.</summary>
    public void Execute()
    {
        const int victory = 1;
        if (_map.delayTaskMgr.TakeCacheParam<BattleResult>("BattleResult") is { result: victory })
        {
            var monster = _map.logic.homeLayerLogic.AddUnitLogic(_monster);
            if (monster != null && monster.view == null) // one that is still shown lives on
            {
                GameEffectMgr.Instance.StarTimer(_untilSeen, Die);
            }
        }
    }

    private void Die()
    {
        if (_map != null && _map.logic.homeLayerLogic.GetUnitLogic(_monster.uType, _monster.id) is { } monster)
        {
            monster.data.state = EUnitState.Death;
            monster.NotifyDataChanged();
        }
    }
}

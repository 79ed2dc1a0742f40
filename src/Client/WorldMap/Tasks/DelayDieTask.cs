namespace Vantor.Game.WorldMap;

/// <summary>After a battle the player sees the monster die that he has beaten.</summary>
public sealed class DelayDieTask : IDelayTask
{
    private readonly MapBase _map;
    private readonly UnitData _monster;

    /// <param name="monster">As it is before the battle.</param>
    public DelayDieTask(MapBase map, UnitData monster)
    {
        (_map, _monster) = (map, WorldMapData.CreateUnit(monster.uType)!);
        _monster.CloneFrom(monster);
    }

    /// <summary>A result counts for one battle.</summary>
    public void Execute()
    {
        const int victory = 1;
        if (_map.delayTaskMgr.TakeCacheParam<BattleResult>("BattleResult") is not { result: victory })
        {
            return;
        }
        var layer = _map.logic.homeLayerLogic;
        if (layer.AddUnitLogic(_monster) is { } monster && monster.view == null)
        {
            monster.SetupView(layer.view.CreateUnitView(monster.data));
            monster.data.state = EUnitState.Death;
            monster.NotifyDataChanged();
        }
    }
}

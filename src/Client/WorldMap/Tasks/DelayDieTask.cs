using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>
/// Shows the death of the monster that the player has defeated in a battle. Runs when the player is back on the map. By then, the server has usually
/// removed the monster, so the task puts it back first.
/// </summary>
public sealed class DelayDieTask : IDelayTask
{
    /// <summary>The result of the last battle.</summary>
    public static readonly TaskParam<BattleResult> BattleResult = new("BattleResult");

    /// <summary>Seconds until the clouds have opened and the monster can be seen.</summary>
    private const float _secondsUntilVisible = 2.5f;

    private readonly MapBase _map;
    private readonly UnitData _monster;

    /// <summary>The cell in which the defeated monster was.</summary>
    private readonly Vector2Int _cell;

    /// <param name="monster">The monster's record before the battle.</param>
    public DelayDieTask(MapBase map, UnitData monster)
    {
        _map = map;
        _monster = WorldMapData.CreateUnit(monster.uType)!;
        _monster.CloneFrom(monster);
        _cell = monster.cellPos;
    }

    /// <summary>Shows the monster and its death if the player has won. The battle's result is removed, since it is valid only once.</summary>
    public void Execute()
    {
        const int victory = 1;
        if (_map.delayTaskMgr.TakeCacheParam(BattleResult) is not { result: victory } || IsReplaced())
        {
            return;
        }
        var monster = _map.logic.homeLayerLogic.AddUnitLogic(_monster); // returns the existing monster if the server hasn't removed it yet
        // Only the guard of a treasure can be displayed already, since it always stays loaded. Its death is shown when the server removes it.
        if (monster != null && monster.view == null)
        {
            GameEffectMgr.Instance.StarTimer(_secondsUntilVisible, Die);
        }
    }

    /// <summary>Whether the map already has a new monster with the same id. It is in another cell.</summary>
    private bool IsReplaced() => Find() is { } monster && monster.data.cellPos != _cell;

    private UnitLogic? Find() => _map.logic.homeLayerLogic.GetUnitLogic(_monster.uType, _monster.id);

    private void Die()
    {
        if (_map != null && !IsReplaced() && Find() is { } monster)
        {
            monster.data.state = EUnitState.Death;
            monster.NotifyDataChanged();
        }
    }
}

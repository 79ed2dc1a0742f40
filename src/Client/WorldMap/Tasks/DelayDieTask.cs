using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>
/// Shows the death of a monster that the player has defeated. The server has usually removed the monster from the map, so the task puts it back.
/// </summary>
public sealed class DelayDieTask : IDelayTask
{
    /// <summary>The key under which the map keeps the result of the battle for this task.</summary>
    public static readonly TaskParamKey<BattleResult> BattleResult = new("BattleResult");

    /// <summary>Seconds until the player can see the monster. Until then, clouds cover the screen, because the game returns from the battle.</summary>
    private const float _secondsUntilVisible = 2.5f;

    private readonly MapBase _map;

    /// <summary>A copy of the monster's record before the battle.</summary>
    private readonly UnitData _monster;

    /// <summary>The cell in which the defeated monster was.</summary>
    private readonly Vector2Int _cell;

    /// <param name="monster">The record of the monster that the player attacks.</param>
    public DelayDieTask(MapBase map, UnitData monster)
    {
        _map = map;
        _monster = WorldMapData.CreateUnit(monster.uType)!;
        _monster.CloneFrom(monster);
        _cell = monster.cellPos;
    }

    /// <summary>Shows the monster's death if the player has won the battle.</summary>
    public void Execute()
    {
        const int victory = 1;
        var battle = _map.delayTaskMgr.TakeCacheParam(BattleResult); // also removes the result, which is valid only once
        if (battle is not { result: victory } || IsReplaced())
        {
            return;
        }
        var monster = _map.logic.homeLayerLogic.AddUnitLogic(_monster); // returns the existing monster if it is still on the map
        // The monster isn't visible yet. It dies later, so that the player can see it.
        if (monster != null && monster.view == null)
        {
            GameEffectMgr.Instance.StarTimer(_secondsUntilVisible, Die);
        }
    }

    /// <summary>Whether the id of the defeated monster now belongs to a new monster in another cell.</summary>
    private bool IsReplaced() => Find() is { } monster && monster.data.cellPos != _cell;

    /// <summary>Returns the monster that now has the id of the defeated one; null if there is none.</summary>
    private UnitLogic? Find() => _map.logic.homeLayerLogic.GetUnitLogic(_monster.uType, _monster.id);

    private void Die()
    {
        var isMapLoaded = _map != null; // the player can have left the map meanwhile
        if (isMapLoaded && !IsReplaced() && Find() is { } monster)
        {
            monster.data.state = EUnitState.Death;
            monster.NotifyDataChanged(); // plays the animation of the death, and removes the monster
        }
    }
}

using BattleServerMsg;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Game;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>Brings a hero onto the field where the player lets go of his card.</summary>
public sealed class Sys_InputOperation : ISystem
{
    private const int _nothing = -1;
    private const int _cantLandHere = 306022;

    private static readonly Plane _groundPlane = new(Vector3.UnitY, 0);

    private readonly EntityFilter<Comp_Operation>? _cards = null;
    private readonly Comp_DataMgr? comp_data = null;

    /// <summary>The ground under the finger when it was last over the field.</summary>
    private Vector3? _under;

    /// <summary>The cell in which a point lies, or null.</summary>
    public static MapGridData? GetGridInfo(Vector3 point)
    {
        var grid = MapData.GetInstance().GetFightGrid();
        var x = (int)(point.X / GridMath.gridSize.X);
        var y = (int)(point.Z / GridMath.gridSize.Y);
        return x >= 0 && y >= 0 && x < grid.GetLength(0) && y < grid.GetLength(1) ? grid[x, y] : null;
    }

    public void Run()
    {
        foreach (var (_, card) in _cards!)
        {
            Follow(card, UserInput.GetInstance(), MapData.GetInstance());
        }
    }

    private void Follow(Comp_Operation card, UserInput finger, MapData map)
    {
        finger.SetDownCard(card.markID != _nothing);
        if (card.markID == _nothing)
        {
            return;
        }
        var isGuided = map.GetdownHeroBool();
        var isOverInterface = !isGuided && finger.GetMouseUI();
        if (isGuided || (finger.GetDownHero() && !isOverInterface))
        {
            _under = isGuided ? map.GetPosi() : GroundUnder(finger.PointOnField) ?? _under;
        }
        finger.SetDownHero(false);
        if (!finger.GetUpHero())
        {
            return;
        }
        finger.SetUpHero(false);
        if (_under is { } point)
        {
            LetGo(card, point, isOverInterface, map);
        }
        else if (card.eOpType == 1) // it was dragged, and comes back
        {
            Tell(card.markID, null);
        }
        _under = null;
        map.SetDownUI(false); // the tutorial's place is for one hero
    }

    private void LetGo(Comp_Operation card, Vector3 point, bool isOverInterface, MapData map)
    {
        if (card.markID < 1 || isOverInterface)
        {
            Tell(card.markID, null);
            return;
        }
        if (map.GetdelUIStop()) // the player's core has fallen
        {
            Tell(_nothing, null);
            card.markID = _nothing;
            card.groupObj = null;
            return;
        }
        var goal = card.groupObj == null ? point : card.groupObj.Transform.Position;
        var cell = GetGridInfo(goal);
        var own = comp_data!.ownerUID;
        if (cell is null or { ID: 0 } || cell.ID == own) // on the own side, or beside all islands: as near to the finger as he can stand
        {
            cell = map.GetNearestValidGrid(goal, own);
        }
        if (cell == null || !MapData.CheckGridValid(cell, own))
        {
            Toast(_cantLandHere);
            Tell(card.markID, null);
            return;
        }
        var place = MapData.MiddleOf(cell);
        Tell(card.markID, place);
        BattleScheduler.NewEventEntityWith<CompEvent_Operation>().structs.Add(new Struct_Operation
        {
            markID = card.markID,
            eOpType = (PLAYER_ACTION_TYPE)card.eFuncType,
            eOpCnt = E_OpCount.Single,
            pos = [map.GetdownHeroBool() ? point : place],
        });
        card.markID = _nothing;
        card.groupObj = null;
    }

    private static Vector3? GroundUnder(Vector2 finger)
    {
        var sight = Camera.Main!.ScreenToRay(finger);
        return sight.Meets(_groundPlane, out var distance) ? sight.At(distance) : null;
    }

    /// <param name="place">Null when he can't land there.</param>
    private static void Tell(int army, Vector3? place)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.OperationClientResult { armyId = army, result = place != null, pos = place ?? default });
    }
}

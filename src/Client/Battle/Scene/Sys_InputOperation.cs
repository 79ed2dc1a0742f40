using BattleServerMsg;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Game;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>Sends a hero onto the field where the player drops the hero's card, or taps after selecting the card.</summary>
public sealed class Sys_InputOperation : ISystem
{
    /// <summary>Value of <see cref="Comp_Operation.markID"/> while no card is selected.</summary>
    private const int _noCard = -1;

    /// <summary>Value of <see cref="Comp_Operation.eOpType"/> for a card that is dragged, not clicked.</summary>
    private const int _dragged = 1;

    /// <summary>Value of blockType for cells that a building blocks.</summary>
    private const int _blocked = 1;

    private const int _cantPlaceHereText = 306022;

    /// <summary>Added to positions, because a rounding error would lead to the neighbouring cell.</summary>
    private const float _roundingMargin = 0.01f;

    /// <summary>Offset for heroes who land at the left or lower edge of the player's plots, so that they stand further inside.</summary>
    private static readonly Vector3 _edgeOffset = new(1.6f, 0, 1.6f);

    [Injected] private readonly EntityFilter<Comp_Operation>? _operations = null;
    [Injected] private readonly Comp_DataMgr? comp_data = null;

    /// <summary>The point on the ground where the finger was last over the field; null for none.</summary>
    private Vector3? _pointUnderFinger;

    /// <summary>Returns the cell that contains a point; null outside of the field.</summary>
    public static MapGridData? GetGridInfo(Vector3 point)
    {
        var grid = MapData.GetInstance().GetFightGrid();
        var x = (int)((point.X + _roundingMargin) / GridMath.gridSize.X);
        var y = (int)((point.Z + _roundingMargin) / GridMath.gridSize.Y);
        if (x >= 0 && y >= 0 && x < grid.GetLength(0) && y < grid.GetLength(1))
        {
            return grid[x, y];
        }
        Log.Info("格子数据为空 || 超出格子界限"); // "The cell is missing or outside of the grid."
        return null;
    }

    /// <summary>Returns the cell beside a building that is closest to a point, even if heroes can't land there; null outside of the field.</summary>
    /// <param name="size">The width of the building's plot in cells.</param>
    /// <param name="plotMiddle">The middle of the building's plot.</param>
    public static MapGridData? GetNearestValidGrid(int size, Vector3 plotMiddle, Vector3 point)
    {
        var (nearest, least) = (plotMiddle, float.MaxValue);
        foreach (var candidate in Utility.GetOutsideValidPoints(size, plotMiddle))
        {
            if (Vector3.DistanceSquared(candidate, point) is var distance && distance < least)
            {
                (nearest, least) = (candidate, distance);
            }
        }
        return GetGridInfo(nearest);
    }

    /// <summary>Returns the cell beside a building that is closest to a point.</summary>
    /// <param name="buildingId">The table id of the building.</param>
    /// <param name="plotMiddle">The middle of the building's plot.</param>
    public static MapGridData? GetNearestValidGridWithID(int buildingId, Vector3 plotMiddle, Vector3 point) =>
        GetNearestValidGrid(GetBuildingSize(buildingId).Width, plotMiddle, point);

    /// <summary>Returns the size of a building in cells.</summary>
    public static (int Width, int Height) GetBuildingSize(int buildingId) =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingId) is { } info ? (info.Width, info.Height) : default;

    /// <summary>If a building blocks the cell, returns the cell beside the building that is closest to a point. Otherwise returns the same cell.</summary>
    public static MapGridData? FindCellBesideBuilding(MapGridData? cell, Vector3 point) =>
        cell is { blockType: _blocked } && Sys_DataMgr.Get_Entity(cell.SeverID, E_Entity.Plot).Get<Comp_ActorNode>() is { } plot
            ? GetNearestValidGridWithID(cell.buildingID, plot.actorTrans.Pos, point)
            : cell;

    /// <summary>Returns the position of a hero who lands on a cell.</summary>
    public static Vector3 PositionOn(MapGridData cell) => new Vector3(cell.posX, 0, cell.posY) * GridMath.gridSize.X;

    public void Run()
    {
        foreach (var (_, operation) in _operations!)
        {
            FollowFinger(operation, UserInput.GetInstance(), MapData.GetInstance());
        }
    }

    /// <summary>Remembers where the finger is while a card is selected, and sends the hero there when the finger is lifted.</summary>
    private void FollowFinger(Comp_Operation operation, UserInput finger, MapData map)
    {
        finger.SetDownCard(operation.markID != _noCard); // if true, MapFight reports where the finger is, and when it is lifted
        if (operation.markID == _noCard)
        {
            _pointUnderFinger = null;
            finger.SetUpHero(false); // otherwise the tap that deselected the last card would drop the next hero
            return;
        }
        var isGuided = map.GetdownHeroBool(); // whether the tutorial has chosen the place
        var isOverInterface = !isGuided && finger.GetMouseUI();
        var hasFingerMoved = finger.GetDownHero();
        if (isGuided || (hasFingerMoved && !isOverInterface))
        {
            _pointUnderFinger = isGuided ? map.GetPosi() : Camera.Main!.ScreenToGround(finger.CardFingerPosition) ?? _pointUnderFinger;
        }
        finger.SetDownHero(false); // set again when the finger moves
        if (!finger.GetUpHero()) // the finger wasn't lifted
        {
            return;
        }
        finger.SetUpHero(false);
        if (_pointUnderFinger is { } point)
        {
            DropHero(operation, point, isOverInterface, map);
        }
        else if (operation.eOpType == _dragged) // the card returns to its place
        {
            ReturnClienResult(operation.markID, null);
        }
        _pointUnderFinger = null;
        map.SetDownUI(false); // from now on, the player chooses where heroes land
    }

    /// <summary>Sends the selected hero to a point, if the hero can land there.</summary>
    private void DropHero(Comp_Operation operation, Vector3 point, bool isOverInterface, MapData map)
    {
        if (operation.markID < 1 || isOverInterface) // not the id of an army, or dropped onto a control
        {
            ReturnClienResult(operation.markID, null);
            return;
        }
        if (map.GetdelUIStop()) // the player's core has fallen
        {
            operation.markID = _noCard;
            operation.groupObj = null;
            ReturnClienResult(_noCard, null);
            return;
        }
        // During a drag, groupObj is the hero's model on the field.
        var cell = FindCellBesideBuilding(GetGridInfo(operation.groupObj == null ? point : operation.groupObj.Transform.Position), point);
        if (cell == null || !MapData.CheckGridValid(cell, comp_data!.ownerUID))
        {
            Toast(_cantPlaceHereText);
            ReturnClienResult(operation.markID, null);
            return;
        }
        var position = PositionOn(cell) + (IsAtEdge(cell, map.GetFightGrid()) ? _edgeOffset : default);
        ReturnClienResult(operation.markID, position);
        BattleScheduler.NewEventEntityWith<CompEvent_Operation>().structs.Add(new Struct_Operation
        {
            markID = operation.markID,
            eOpType = (PLAYER_ACTION_TYPE)operation.eFuncType,
            eOpCnt = E_OpCount.Single,
            pos = [map.GetdownHeroBool() ? point : position], // the place chosen by the tutorial is exact
        });
        operation.markID = _noCard;
        operation.groupObj = null;
    }

    /// <summary>Whether the cell is at the left or lower edge of the player's plots. A plot is the ground of a building, where heroes land.</summary>
    private static bool IsAtEdge(MapGridData cell, MapGridData[,] grid) =>
        cell.posX < 1 || cell.posY < 1 || grid[cell.posX - 1, cell.posY - 1] is not { GridType: MapGridData.Covered } neighbour || neighbour.ID != cell.ID;

    /// <summary>Reports whether a hero can land.</summary>
    /// <param name="position">Where the hero lands; null if this isn't possible.</param>
    private static void ReturnClienResult(int army, Vector3? position)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.OperationClientResult { armyId = army, result = position != null, pos = position ?? default });
    }
}

using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <summary>
/// The player's hand on a layout. A building that he takes is off its cells until he puts it down: where it is then, or where it was
/// when it can't stand there.
/// </summary>
internal sealed partial class MapLayoutBuildingMove(MapLayoutView view, Camera camera, CameraMove cameraMove, SceneObject ground, SceneObject scope)
{
    private const float _height = -0.4f;
    private const int _core = 1;

    private readonly SceneObject gridG = ground.Transform.Find("gridGreen")!.Owner;
    private readonly SceneObject gridR = ground.Transform.Find("gridRed")!.Owner;

    /// <summary>In hand, and what the grid knew of it. Its place is the one over which it is held.</summary>
    private SceneObject? _held;
    private MapGridData _record = new();
    private Vector2 _size;

    /// <summary>The building whose range is shown.</summary>
    private SceneObject? _ranged;
    private Tween? _glide;

    /// <summary>The latest place was free ground where the building can't stand.</summary>
    private bool _isAstray;

    public SceneObject? Chosen { get; private set; }

    private static MapData Data => MapData.GetInstance();

    private static BuildingController Buildings => BuildingController.GetInstance();

    private bool IsRed => _held != null && Buildings.GetColorName(_held) == gridR.Name;

    /// <summary>Chooses a building and lifts it. The core stays where it is.</summary>
    /// <param name="isAnnounced">Its buttons are shown.</param>
    public void Take(SceneObject building, bool isAnnounced = true)
    {
        if (_held != null || LayoutGridView.RecordOf(building) is not { } record)
        {
            return;
        }
        Chosen = building;
        ShowRange(building, record);
        if (record.SeverID != _core)
        {
            (_held, _record, _size, _isAstray) = (building, record, SizeOf(record), false);
            Free(building, record);
            Buildings.ShowSigns(building);
            Buildings.SetColorActive(building, true);
            Buildings.SetColor(building, gridG);
            Buildings.SetAnim(building, 2);
            BuildingController.SetLifted(building, true);
            scope.SetActive(true);
            SoundController.singleton.MoveBuilding(record.buildingID);
            view.Tell(SysMessageTypes.SMT_MapLayoutBuilding_MobileProgress, 1, record.SeverID);
        }
        if (isAnnounced)
        {
            view.Tell(SysMessageTypes.SMT_MapLayoutBuilding_Selected, 0, record.ToMessage());
        }
    }

    /// <summary>Tells the player that this is the building that isn't right.</summary>
    public void ShowWrong()
    {
        if (_held != null)
        {
            Buildings.SetColor(_held, gridR);
        }
    }

    /// <summary>Puts down what is in hand.</summary>
    public void DownMove()
    {
        if (_held == null)
        {
            return;
        }
        var building = _held;
        if (IsRed && GridName.TryRead(building.Name, out var x, out var y))
        {
            (_record.posX, _record.posY) = ((short)x, (short)y);
        }
        _glide?.Kill();
        _held = null;
        LetGo();
        BuildingController.SetLifted(building, false);
        Buildings.SetColorActive(building, false);
        scope.SetActive(false);
        HideRange();
        Occupy(building);
        view.ClearLand();
        SoundController.singleton.PlaceBuilding(_record.buildingID);
        view.OnPlaced(_record);
        view.Tell(SysMessageTypes.SMT_MapLayoutBuilding_UnCheck, 0, _record.SeverID);
    }

    /// <summary>Takes a building off its cells.</summary>
    public void Free(SceneObject building, MapGridData cell)
    {
        if (!LayoutGridView.IsSmall(building))
        {
            Data.MapLayoutBuildingReset(cell.posX, cell.posY, SizeOf(cell));
        }
        else if (GridName.TryRead(cell.buildingName, out var x, out var y))
        {
            Data.RemoveMapLayoutGridSubType(new ChildBuilding { SeverID = cell.SeverID }, x, y);
        }
    }

    public void ShowRange(SceneObject building, MapGridData cell)
    {
        HideRange();
        _ranged = building;
        Buildings.OpenGridColor(building, gridG, gridR, SizeOf(cell), cell.buildingID, cell.level);
        Buildings.SetColorActive(building, false);
        Buildings.fightDistancentShow(building, true, cell.buildingID, cell.level);
    }

    public void HideRange()
    {
        Buildings.fightDistancentShow(_ranged, false, 0, 0);
        _ranged = null;
    }

    private Vector2 SizeOf(MapGridData cell) => view.InfoOf(cell.buildingID) is { } info ? new Vector2(info.Width, info.Height) : Vector2.Zero;

    /// <summary>Enters the building where it is held, and with it all that stands on it.</summary>
    private void Occupy(SceneObject building)
    {
        var (cell, place) = (_record, new Vector2(_record.posX, _record.posY));
        if (LayoutGridView.IsSmall(building))
        {
            Data.AddMapLayoutGridSubType(cell.SeverID, cell.buildingID, cell.posX, cell.posY, cell.statue, cell.level);
            Settle(building, place);
            view.HangOnHost(building);
            return;
        }
        var noBlock = view.InfoOf(cell.buildingID)?.NoBlock ?? 0;
        Data.SetMapLayoutGlLs(cell.SeverID, cell.buildingID, cell.posX, cell.posY, cell.statue, cell.level, _size, noBlock);
        Data.SetMapLayoutGridType(cell.posX, cell.posY, cell);
        var way = GridName.TryRead(building.Name, out var x, out var y) ? (X: cell.posX - x, Y: cell.posY - y) : default;
        Settle(building, place);
        foreach (var child in cell.childBuilding)
        {
            var there = child with { posX = (short)(child.posX + way.X), posY = (short)(child.posY + way.Y) };
            Data.AddMapLayoutGridSubType(there.SeverID, there.BuildingID, there.posX, there.posY, there.statue, there.Level);
            if (building.Transform.Find(GridName.Of(child.posX, child.posY)) is var small && small != null)
            {
                small.Owner.Name = GridName.Of(there.posX, there.posY);
            }
        }
    }

    private void Settle(SceneObject building, Vector2 place)
    {
        building.Name = GridName.Of((int)place.X, (int)place.Y);
        building.Transform.Position = Buildings.CenterOf(place, _size, _height);
        BuildingController.Show(building, BuildingParts.Signs, false);
        Buildings.ResetAnim(building);
    }
}

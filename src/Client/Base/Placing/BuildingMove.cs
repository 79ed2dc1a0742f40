using GameUtils;
using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <summary>
/// The player's hand on his base. A tap chooses a building and, if the base keeps together without it, lifts it: its cells are free
/// then. A touch on it drags it from cell to cell, a tap beside it puts it down.
/// </summary>
/// <remarks>The building in hand is the one of which <see cref="MapData.GetCreateBuildingInfo"/> tells.</remarks>
public sealed partial class BuildingMove : BuildingMsg
{
    private const int _small = 5;

    private static BuildingMove? _instance;

    private SceneObject gridR = null!;
    private SceneObject gridG = null!;
    private Camera mainCamera = null!;
    private CameraMove cameraMoveClass = null!;
    private Vector2 gridSize;
    private Transform? mapObj;

    /// <summary>In hand, or the new building that is being placed.</summary>
    private SceneObject? newGridbuildingCreate;

    /// <summary>Touched last.</summary>
    private SceneObject? oldGameobj;

    /// <summary>Chosen last.</summary>
    private SceneObject? selectGo;

    /// <summary>The footprint of what is in hand.</summary>
    private Vector2 buildingSize;

    /// <summary>The present touch holds the building, at this many cells from its first.</summary>
    private bool _isGripped;
    private Vector2 clickDifference;
    private Vector2 oldPos;

    /// <summary>The present touch began on a control.</summary>
    private bool IsTouchUI = true;

    /// <summary>A building is chosen and in hand.</summary>
    private bool IsMove;

    /// <summary>It may be moved.</summary>
    private bool lianBool = true;
    private bool createBuilding;

    /// <summary>The last place was free ground where the building may not stand.</summary>
    private bool redBool;

    private static MapData Data => MapData.GetInstance();

    private static BuildingController Buildings => BuildingController.GetInstance();

    private static MapView View => MapView.GetInstance();

    private static UserInput Touch => UserInput.GetInstance();

    private static MapGridData Record => Data.GetCreateBuildingInfo();

    public static BuildingMove GetInstance()
    {
        if (_instance == null)
        {
            _instance = new BuildingMove();
            ProcessWide.OnForget(static () => _instance = null);
        }
        return _instance;
    }

    /// <summary>The base was built anew: nothing is in hand.</summary>
    public void Init(SceneObject gridRed, SceneObject gridGreen, Camera camera, CameraMove cameraMove, Vector2 cellSize, SceneObject panel)
    {
        (gridR, gridG, mainCamera, cameraMoveClass, gridSize, mapObj) = (gridRed, gridGreen, camera, cameraMove, cellSize, panel.Transform);
        (newGridbuildingCreate, oldGameobj, selectGo) = (null, null, null);
        (IsMove, createBuilding, _isGripped, showBuildingListBool) = (false, false, false, false);
    }

    public void SetcreateBuilding(bool isPlacing) => createBuilding = isPlacing;

    public bool GetcreateBuilding() => createBuilding;

    public void SetmoveNewBuilding(bool isGripped) => _isGripped = isGripped;

    public void SetnewGridbuildingCreate(SceneObject? building)
    {
        newGridbuildingCreate = building;
        buildingSize = building == null ? Vector2.Zero : SizeOf(building);
    }

    public void SetselectGo(SceneObject? building) => selectGo = building;

    public SceneObject? GetselectGo() => selectGo;

    public void SetoldGameobj(SceneObject? building) => (oldGameobj, selectGo) = (building, building);

    public bool GetIsMove() => IsMove;

    /// <summary>Hides the range of the building touched last, and all frames.</summary>
    public void UnFightDistancent()
    {
        if (oldGameobj != null)
        {
            Buildings.fightDistancentShow(oldGameobj, false, 0, 0);
        }
        Buildings.ResetDic();
    }

    /// <summary>Whether the rest of the base keeps together without this building.</summary>
    public bool IsBuildingConnection(int serverId)
    {
        if (IsMove && Record.SeverID == serverId)
        {
            return lianBool;
        }
        if (Data.FindBuilding(serverId) is not { SeverID: not -1 } cell || KindOf(cell) is not { } info)
        {
            return false;
        }
        var (kept, children) = (cell.Copy(), cell.childBuilding);
        Data.BuildingReset(cell.posX, cell.posY, new Vector2(info.Width, info.Height));
        var isConnected = MapVerify.GetInstance().IsBuildingConnection(new Vector2(kept.posX, kept.posY), new Vector2(info.Width, info.Height), kept.buildingID, 1);
        Cover(kept, children, null);
        return isConnected;
    }

    private static Data.Scheme.Info.BuildingBaseInfo? KindOf(MapGridData cell) => SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(cell.buildingID);

    private static bool IsSmall(SceneObject building) => building.Transform.Find(BuildingParts.OnOther) != null;

    private Vector2 SizeOf(SceneObject building)
    {
        var size = building.GetComponent<BoxCollider>()!.Size;
        return new Vector2(MathF.Round(size.X / gridSize.X), MathF.Round(size.Z / gridSize.Y));
    }

    private void Grip(SceneObject building)
    {
        if (Fingertip.FindCell(mainCamera) is { } cell && GridName.TryRead(building.Name, out _, out _))
        {
            (clickDifference, oldPos, _isGripped) = (cell - new Vector2(Record.posX, Record.posY), cell, true);
            cameraMoveClass.SetMoveObj(true);
            cameraMoveClass.SetMovecamera(false);
        }
    }

    private void LetGo()
    {
        _isGripped = false;
        cameraMoveClass.SetMoveObj(false);
        cameraMoveClass.SetMovecamera(false);
        cameraMoveClass.SetIsOnInput(false);
    }

    /// <summary>Takes the building to the finger's cell. The camera follows at the edge of the screen.</summary>
    private void Drag()
    {
        cameraMoveClass.DownMouseCamera(Touch.mousePostion(0));
        if (Fingertip.FindCell(mainCamera) is not { } cell || cell == oldPos || !IsWithin(cell, cell - clickDifference))
        {
            return;
        }
        oldPos = cell;
        BuildingController.SetLifted(newGridbuildingCreate!, true);
        var place = cell - clickDifference;
        (Record.posX, Record.posY) = ((short)place.X, (short)place.Y);
        Show(place, MayStand(place) && (!guideBool || cell == targetGuidePos));
    }

    private bool MayStand(Vector2 place) => IsSmall(newGridbuildingCreate!)
        ? MapVerify.GetInstance().IsCreatebuildingType5(place, buildingSize, true)
        : MapVerify.GetInstance().IsCreatebuilding(place, buildingSize, lianBool || createBuilding);

    private bool IsWithin(Vector2 finger, Vector2 place)
    {
        var margin = (BaseGrid.Sizes[^1] - cameraMoveClass.GetMapSize()) / 2;
        return finger.X > margin && finger.Y > margin && place.X > 0 && place.Y > 0 &&
            place.X + buildingSize.X - 2 < Data.mapWidth - margin && place.Y + buildingSize.Y - 2 < Data.mapHeight - margin;
    }

    /// <summary>Over free ground where it may not stand, it moves without a sound.</summary>
    private void Show(Vector2 place, bool isFitting)
    {
        var wasSilent = redBool;
        redBool = !isFitting && Data.GetInteriorGrid()[(int)place.X, (int)place.Y].GridType != MapGridData.Covered;
        Buildings.SetColor(newGridbuildingCreate!, isFitting ? gridG : gridR);
        newGridbuildingCreate!.Transform.Position = Buildings.CenterOf(place, buildingSize, BuildingController.Height);
        View.ClearUnder(place, buildingSize);
        if (!redBool && !(wasSilent && isFitting))
        {
            SoundController.singleton.MoveBuilding(Record.buildingID);
        }
    }

    private bool IsRed(SceneObject building) => Buildings.GetColorName(building) == gridR.Name;
}

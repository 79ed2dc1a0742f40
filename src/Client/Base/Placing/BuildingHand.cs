using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Sys.Building;

namespace Vantor.Game.Building;

/// <summary>Lets the player select, lift, drag and put down the buildings of an island.</summary>
/// <remarks>
/// A tap or a long press takes a building through these states. Some buildings only reach the first or the second:
/// 1. Selected: its range is shown. The core stops here, see <see cref="IsFixed"/>.
/// 2. Held (<see cref="IsMove"/>): a touch on it no longer moves the camera, and a tap beside it puts it down.
/// 3. Lifted (<see cref="IsLifted"/>): it isn't in the grid, and can be dragged. On the player's island, a building can't be lifted if others
///    would lose their connection to the core.
/// </remarks>
public abstract partial class BuildingHand
{
    /// <summary>Template of the red mark under a lifted building that can't stand there.</summary>
    private SceneObject gridR = null!;
    private Camera mainCamera = null!;

    /// <summary>The object of the held building; null for none. Can also be a new building that isn't held, see <see cref="SetnewGridbuildingCreate"/>.</summary>
    private SceneObject? newGridbuildingCreate;

    /// <summary>The data of the held building, with the cell over which it is held.</summary>
    private MapGridData _record = new();

    /// <summary>Size of the held building, in cells.</summary>
    private Vector2 buildingSize;

    /// <summary>The held building's first cell before it was lifted.</summary>
    private Vector2 _oldPosition;

    /// <summary>
    /// The selected building while its range is shown, otherwise null. The range is hidden when the building is put down, or when another one is selected.
    /// </summary>
    private SceneObject? oldGameobj;

    /// <summary>The movement with which the held building slides to another cell.</summary>
    private Tween? tweener;

    /// <summary>Whether the held building is over free ground where it can't stand, for example because no other building is beside it.</summary>
    private bool redBool;

    /// <summary>The selected building; null for none.</summary>
    public SceneObject? selectGo { get; protected set; }

    /// <summary>The cells under a lifted building; empty if there is none.</summary>
    public Rect LiftedArea => IsLifted ? new Rect(_record.posX, _record.posY, buildingSize.X, buildingSize.Y) : default;

    protected virtual BuildingController Buildings => BuildingController.GetInstance();

    /// <summary>Template of the green mark under a lifted building that fits.</summary>
    protected SceneObject gridG { get; private set; } = null!;

    protected CameraMove CameraMove { get; private set; } = null!;

    /// <summary>Parent of all buildings.</summary>
    protected Transform mapObj { get; private set; } = null!;

    /// <summary>The grid in which the buildings stand.</summary>
    protected abstract BaseGrid Grid { get; }

    /// <summary>Whether a building is held. It needn't be lifted, see the remarks of <see cref="BuildingHand"/>.</summary>
    protected bool IsMove { get; private set; }

    /// <summary>
    /// Whether the held or new building can be moved. On the player's island, the others must stay connected ("lian" in Chinese) without it. Keeps its
    /// value after the building was put down.
    /// </summary>
    protected bool lianBool { get; private set; }

    /// <summary>Whether a building is held and was lifted.</summary>
    protected bool IsLifted => IsMove && lianBool;

    /// <summary>Whether the held building can stand where it is held.</summary>
    private bool IsFitting => newGridbuildingCreate == null || Buildings.GetColorName(newGridbuildingCreate) != gridR.Name;

    /// <summary>Prepares for an island that is being opened. Afterwards, no building is held or selected.</summary>
    /// <param name="panel">The parent of all buildings.</param>
    public void Init(SceneObject gridRed, SceneObject gridGreen, Camera camera, CameraMove cameraMove, SceneObject panel)
    {
        gridR = gridRed;
        gridG = gridGreen;
        mainCamera = camera;
        CameraMove = cameraMove;
        mapObj = panel.Transform;
        newGridbuildingCreate = null;
        oldGameobj = null;
        selectGo = null;
        IsMove = false;
        _isDragging = false;
    }

    /// <summary>Sets a new building, which can be dragged although it isn't held; null for none. Does nothing while a building is held.</summary>
    public void SetnewGridbuildingCreate(SceneObject? building)
    {
        if (IsMove)
        {
            return;
        }
        newGridbuildingCreate = building;
        _isDragging = false;
        lianBool = building != null;
        _record = MapData.GetInstance().GetCreateBuildingInfo();
        buildingSize = SizeOf(_record);
    }

    /// <summary>Selects a building, and lifts it if it can leave its place.</summary>
    /// <param name="mayMove">False if the building has to stay in its place.</param>
    /// <param name="showsButtons">Whether to show the building's buttons.</param>
    public void Lift(SceneObject building, bool mayMove = true, bool showsButtons = true)
    {
        if (IsMove || Grid.GetBuildingCopy(BuildingIdentity.GetId(building)) is not { } record)
        {
            return;
        }
        if (IsFixed(record))
        {
            Select(building, record);
            return;
        }
        SelectQuietly(building, record);
        newGridbuildingCreate = building;
        _record = record;
        buildingSize = SizeOf(record);
        _oldPosition = new Vector2(record.posX, record.posY);
        IsMove = true;
        lianBool = mayMove && CanLift(record);
        MapData.GetInstance().SetCreateBuildingInfo(record);
        if (lianBool)
        {
            LiftBuilding(building);
        }
        else
        {
            PlayTapSound(record);
        }
        if (showsButtons)
        {
            OnSelected(building, record, lianBool);
        }
    }

    /// <summary>Selects a building without lifting it.</summary>
    public void Select(SceneObject building, MapGridData record)
    {
        SelectQuietly(building, record);
        PlayTapSound(record);
        OnSelected(building, record, isLifted: false);
    }

    /// <summary>Puts down the held building. If it can't stand here, it goes back to its former place.</summary>
    /// <param name="skipsMessage">Whether to send no bus message about the move, and not to tell the player why the building goes back.</param>
    /// <param name="Down">False to move the building back to its former place in any case.</param>
    public void DownMove(bool skipsMessage = false, bool Down = true)
    {
        if (!IsMove)
        {
            return;
        }
        var keepsNewPlace = Down && lianBool && IsFitting;
        var building = newGridbuildingCreate;
        IsMove = false;
        newGridbuildingCreate = null;
        tweener?.Kill();
        EndDrag();
        HideSelectionMarks();
        SetMoveScope(isShown: false);
        var requested = _record.Copy(); // with the place that the player has chosen
        var wasMoved = (_record.posX, _record.posY) != (_oldPosition.X, _oldPosition.Y); // false for a building that was only marked red
        var refusalText = Down && lianBool && wasMoved && !keepsNewPlace && !skipsMessage ? GetRefusalText() : 0;
        if (!keepsNewPlace)
        {
            _record.posX = (short)_oldPosition.X;
            _record.posY = (short)_oldPosition.Y;
        }
        var movedSmallBuildings = lianBool ? GridSet() : [];
        if (building == null)
        {
            return;
        }
        BuildingController.SetLifted(building, false);
        Buildings.SetColorActive(building, false); // hides the green or red mark
        if (lianBool)
        {
            PlaceObject(building, movedSmallBuildings);
        }
        OnPutDown(building, requested, movedSmallBuildings, keepsNewPlace, skipsMessage);
        if (refusalText > 0)
        {
            OnPlaceRefused(requested, refusalText);
        }
    }

    /// <summary>Removes a building from the grid.</summary>
    public void GridReset(MapGridData record)
    {
        if (!Grid.RemoveSmallBuilding(record.SeverID))
        {
            Grid.RemoveBuilding(record.posX, record.posY, SizeOf(record));
        }
    }

    /// <summary>Selects a building and shows its range, but not its buttons. Plays no sound.</summary>
    public void SelectQuietly(SceneObject building, MapGridData record)
    {
        HideSelectionMarks();
        selectGo = building;
        oldGameobj = building; // the building whose range is shown
        Buildings.OpenGridColor(building, gridG, gridR, SizeOf(record), record.buildingID, record.level); // adds the green and the red mark
        Buildings.SetColorActive(building, false);
        Buildings.fightDistancentShow(building, show: true, record.buildingID, record.level);
    }

    /// <summary>Hides the selected building's range, its frame, and the links to its neighbours.</summary>
    public void HideSelectionMarks()
    {
        Buildings.fightDistancentShow(oldGameobj, show: false, building: 0, level: 0);
        Buildings.ResetDic();
        oldGameobj = null;
    }

    /// <summary>Marks the held building red, to show that it is wrongly placed.</summary>
    public void MarkRed()
    {
        if (newGridbuildingCreate != null)
        {
            Buildings.SetColor(newGridbuildingCreate, gridR);
        }
    }

    /// <summary>Ends the selection.</summary>
    public void Deselect()
    {
        if (selectGo != null)
        {
            var id = BuildingIdentity.GetId(selectGo);
            selectGo = null;
            HideSelectionMarks();
            OnDeselected(id);
        }
    }

    /// <summary>Whether a building stands on another one.</summary>
    protected bool IsSmall(MapGridData record) => Construction.IsSmallBuilding(InfoOf(record.buildingID));

    /// <summary>Returns a building's size in cells; zero for an unknown kind.</summary>
    protected Vector2 SizeOf(MapGridData record) => InfoOf(record.buildingID) is { } info ? new Vector2(info.Width, info.Height) : Vector2.Zero;

    /// <summary>Returns the table row for a kind of building, or null.</summary>
    protected abstract BuildingBaseInfo? InfoOf(int buildingID);

    /// <summary>Whether the building can be selected, but never lifted.</summary>
    protected virtual bool IsFixed(MapGridData building) => building.SeverID == BaseGrid.CoreId;

    /// <summary>Whether the building may leave its place.</summary>
    protected virtual bool CanLift(MapGridData building) => true;

    /// <summary>Whether the held building may stand in a place.</summary>
    protected abstract bool CanPlace(MapGridData building, Vector2 position, Vector2 size);

    /// <summary>Hides the plants below buildings, also below a lifted building, and shows all other plants.</summary>
    protected abstract void UpdatePlants();

    /// <summary>Shows or hides the border of the area in which buildings can be placed and moved, the "move scope".</summary>
    protected abstract void SetMoveScope(bool isShown);

    /// <summary>Called when a building was selected, by the player or the game.</summary>
    protected abstract void OnSelected(SceneObject building, MapGridData record, bool isLifted);

    /// <summary>Plays the sound of a tap on a building that stays in its place.</summary>
    protected virtual void PlayTapSound(MapGridData building) => SoundController.singleton.ClickBuilding(building.buildingID);

    /// <summary>Called when a building was lifted.</summary>
    protected virtual void OnLifted(SceneObject building, MapGridData record)
    {
    }

    /// <summary>Called when the held building was moved over another cell.</summary>
    protected virtual void OnMoved(MapGridData record, bool isFitting)
    {
    }

    /// <summary>Called when a building was put down.</summary>
    /// <param name="record">The building's record, with the place that the player has chosen.</param>
    /// <param name="buildingsOnTop">The small buildings that stand on the building and have moved with it.</param>
    /// <param name="keepsNewPlace">False if the building has gone back to its former place, or wasn't lifted.</param>
    /// <param name="skipsMessage">Whether to send no bus message about the move.</param>
    protected abstract void OnPutDown(SceneObject building, MapGridData record, ChildBuilding[] buildingsOnTop, bool keepsNewPlace, bool skipsMessage);

    /// <summary>Called when a building has gone back because it can't stand in its new place. Tells the player why.</summary>
    /// <param name="record">The building's record, with the place that the player has chosen.</param>
    /// <param name="reasonText">Id of the text that says why.</param>
    protected virtual void OnPlaceRefused(MapGridData record, int reasonText) => Toast(reasonText);

    /// <summary>Called when no building is selected any more. The argument is the id of the building that was selected.</summary>
    protected abstract void OnDeselected(int severID);

    /// <summary>Returns the id of the text that says why the held building can't stand where it is held.</summary>
    private int GetRefusalText()
    {
        const int needsEdgeText = 601010;
        const int groundNotFreeText = 601011;
        if (IsSmall(_record))
        {
            return needsEdgeText;
        }
        return Grid.IsFree(new Vector2(_record.posX, _record.posY), buildingSize) ? BuildingSys.NotConnectedText : groundNotFreeText;
    }

    /// <summary>Takes a building out of the grid and shows it as lifted.</summary>
    private void LiftBuilding(SceneObject building)
    {
        redBool = false;
        GridReset(_record);
        Buildings.ShowArrows(building);
        Buildings.SetColorActive(building, true);
        Buildings.SetColor(building, CanPlace(_record, _oldPosition, buildingSize) ? gridG : gridR);
        Buildings.SetAnim(building, 2); // lifts it, as any number above 0 does
        SetMoveScope(isShown: true);
        UpdatePlants();
        OnLifted(building, _record);
    }

    /// <summary>
    /// Enters the held building into the grid, with everything that stands on it. Returns the small buildings that have moved with it.
    /// </summary>
    private ChildBuilding[] GridSet()
    {
        var record = _record;
        if (IsSmall(record))
        {
            Grid.AddSmallBuilding(new ChildBuilding(record.SeverID, record.buildingID, record.posX, record.posY, record.statue, record.level));
            return [];
        }
        var noBlock = InfoOf(record.buildingID)?.NoBlock ?? 0;
        Grid.PlaceBuilding(record.SeverID, record.buildingID, record.posX, record.posY, record.statue, record.level, buildingSize, noBlock);
        Grid.CopyBuildingData(record.posX, record.posY, record); // also copies what PlaceBuilding doesn't set, such as the stationed hero
        var offset = new Vector2(record.posX, record.posY) - _oldPosition;
        var children = Array.ConvertAll(record.childBuilding, child => child with { posX = (short)(child.posX + offset.X), posY = (short)(child.posY + offset.Y) });
        Array.ForEach(children, Grid.AddSmallBuilding);
        return children;
    }

    /// <summary>Puts the object of a building where its record says, with the small buildings on it.</summary>
    private void PlaceObject(SceneObject building, ChildBuilding[] buildingsOnTop)
    {
        Buildings.SetPosition(building, new Vector2(_record.posX, _record.posY), buildingSize);
        if (IsSmall(_record))
        {
            Log.Info(Grid.HostOf(_record.posX, _record.posY).buildingName); // the building below
            BuildingIdentity.AttachToBuildingBelow(building, mapObj, Grid);
        }
        foreach (var child in buildingsOnTop)
        {
            if (BuildingIdentity.Find(building.Transform, child.SeverID) is var small && small != null)
            {
                small.Name = GridName.Of(child.posX, child.posY);
            }
        }
    }
}

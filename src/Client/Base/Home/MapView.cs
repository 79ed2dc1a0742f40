using Vantor.Data.Config;
using Vantor.Game.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.Game.Map;

/// <summary>
/// The view of the player's own island, on the main camera. While the view is closed, only the grid of <see cref="MapData"/> is updated.
/// </summary>
public sealed partial class MapView : MapBase
{
    /// <summary>Tells <c>HeroController</c> to use the grid of the player's island.</summary>
    internal const string GridView = "MapView";

    private readonly MapData _mapData = MapData.GetInstance();
    private readonly BuildingMove _buildingMove = BuildingMove.GetInstance();
    private readonly BuildingController _buildings = BuildingController.GetInstance();

    private readonly HomeCamera _homeCamera;

    /// <summary>The heroes and soldiers on the buildings where they are stationed.</summary>
    private readonly HomeFigures _figures;

    private Camera mainCamera = null!;
    private CameraMove cameraMoveClass = null!;

    /// <summary>The canvas of the screens. Positions of buttons and tips are in its units.</summary>
    private Canvas can = null!;

    /// <summary>Parent of all buildings.</summary>
    private SceneObject? mapObj;

    /// <summary>Parent of what is only visible while a building is placed or moved.</summary>
    private SceneObject? moveScopeObj;

    /// <summary>Parent of what is visible at all other times.</summary>
    private SceneObject? moveScopeObj2;

    // Templates of the green and red marks that say whether a lifted building may stand there.
    private SceneObject gridG = null!;
    private SceneObject gridR = null!;

    public MapView()
    {
        _bursts = new ResourceBursts(this);
        _homeCamera = new HomeCamera(this, _buildingMove);
        _figures = new HomeFigures(this);
    }

    /// <summary>Whether the island is open and its buildings have objects. If not, only the grid is updated.</summary>
    internal bool IsOpen => SceneController.IsOpen(this);

    /// <summary>Parent of all buildings.</summary>
    internal SceneObject? BuildingsRoot => mapObj;

    /// <summary>Whether <see cref="MapInit"/> has to create the objects of the buildings in the grid.</summary>
    private bool MustRestoreObjects
    {
        get => _mapData.fightReturn;
        set => _mapData.fightReturn = value;
    }

    public static MapView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<MapView>();

    /// <summary>Whether the player's island is open: the same as <see cref="IsOpen"/>.</summary>
    public bool GetScript() => IsOpen;

    /// <summary>Shows the island.</summary>
    /// <param name="MapID">Id of the landscape around the island, in MapRes.json.</param>
    public void MapInit(int MapID)
    {
        _figures.Begin();
        CancelPicture();
        _mapData.mapId = MapID;
        mainCamera = GetComponent<Camera>()!;
        cameraMoveClass = CameraMove.GetInstance();
        can = BaseCanvas.Find();
        GetComponent<Animator>().IfThere(static motion => motion.RootMotion = true); // lets animations move the camera
        if (!OpenGround(MapID))
        {
            Log.Warning("The island can't be shown: the assets don't contain its ground.");
            cameraMoveClass.OverLoading(); // opens the clouds that cover the screen
            return;
        }
        SceneController.Open(this, CameraRules.OverIsland);
        IslandGround.ShowSky(GetComponent<Camera>()!, isShown: true);
        _buildings.SetGridSize(gridSize);
        _buildingMove.Init(gridR, gridG, mainCamera, cameraMoveClass, mapObj!);
        ShowKnownBuildings(MapID);
        _homeCamera.Begin();
        AdaptSky();
        cameraMoveClass.OverLoading();
        TipPosDicClera(); // clears the cached positions of tips
        cameraMoveClass.SetCameraAudioDistance(ParameterMgr.GetInstance().GetParameterGruopMgr().Global.WwiseListenerPos);
    }

    /// <summary>Closes the view and removes the objects of all buildings.</summary>
    /// <param name="closeGame">Whether the player leaves the game. The grid is then emptied, too.</param>
    public void CloseMap(bool closeGame)
    {
        if (!IsOpen && !closeGame)
        {
            return;
        }
        UpdateIslandPicture();
        var wasNeverShown = SkinObject == null;
        if (wasNeverShown)
        {
            return;
        }
        PutDownHeldBuilding();
        _mapData.InteriorGridMineReset(); // assigns the small buildings to those on which they stand
        Send_UnCheck_Msg(1); // closes the buttons of the selected building. The id doesn't matter
        cameraMoveClass.Camera2State(isOn: false); // the camera that draws lifted buildings
        var isLeavingForBattle = _mapData.GetLoading();
        if (!isLeavingForBattle) // before a battle, the animation for leaving the island still shows the ground
        {
            IslandGround.HideUnlessUsed(this);
        }
        _homeCamera.End(savesPosition: !isLeavingForBattle && !closeGame);
        RemoveObjects();
        MustRestoreObjects = !closeGame;
        if (closeGame)
        {
            _mapData.EmptyInteriorGrid();
        }
        CancelPicture();
        SceneController.Close(this);
    }

    /// <summary>Hides the island while something covers it.</summary>
    /// <param name="SetSkin">Whether to hide the ground as well.</param>
    public void MapSceneHide(bool SetSkin)
    {
        if (SceneController.Live != this)
        {
            return;
        }
        CloseResourcesEffect();
        PutDownHeldBuilding();
        cameraMoveClass.Camera2State(isOn: false); // the camera that draws lifted buildings
        mapObj!.SetActive(false);
        if (SetSkin && SkinObject != null)
        {
            SkinObject.SetActive(false);
        }
    }

    /// <summary>Shows the island again after <see cref="MapSceneHide"/>.</summary>
    public void MapSceneShow()
    {
        if (SceneController.Live != this)
        {
            return;
        }
        mapObj!.SetActive(true);
        cameraMoveClass.Camera2State(isOn: true); // the camera that draws lifted buildings
        SkinObject!.SetActive(true);
    }

    /// <summary>Puts down a held building.</summary>
    public void DownMoveBuilding()
    {
        if (IsOpen)
        {
            _buildingMove.DownMove();
        }
    }

    /// <summary>Puts down a held building, without opening the list of new buildings.</summary>
    private void PutDownHeldBuilding()
    {
        _buildingMove.SetisShowList(isAllowed: false);
        _buildingMove.DownMove();
        _buildingMove.SetisShowList(isAllowed: true);
    }

    /// <summary>Hides the selected building's range ("fight distance"), its frame, and the links to its neighbours.</summary>
    public void UnFightDistancent() => _buildingMove.UnFightDistancent();

    /// <summary>Whether all other buildings stay connected without this one.</summary>
    public bool IsBuildingConnection(int serverId) => _buildingMove.IsBuildingConnection(serverId);

    /// <summary>For the tutorial: from now on, the player can only move this building, and only to this place.</summary>
    public void SetGuideMoveBuilding(int severId, Vector2 targetPos) => _buildingMove.SetGuideMoveBuilding(severId, targetPos);

    /// <summary>Called when the camera has arrived over the island.</summary>
    internal void OnHomeShown()
    {
        SkinObject!.SetActive(true);
        TipPosDicClera();
    }

    protected override void Created()
    {
        this.Hear<BuildingData?>(SysMessageTypes.SMT_Building_RefreshBuildingInfo, On_SMT_RefreshBuildingInfo);
        this.Hear(SysMessageTypes.SMT_WorldMap_Enter, On_SMT_WorldMap_Enter);
        this.HearResult(SysMessageTypes.SMT_WorldMap_Exit, On_SMT_WorldMap_Exit);
        this.HearResize(TipPosDicClera);
    }

    protected override void Destroyed() => UnRegisterSysMessageCallback();

    protected override void Frame()
    {
        if (SceneController.Live == this && !Input.IsWheelTurning)
        {
            _buildingMove.FollowTouches();
        }
    }

    /// <summary>Prepares the ground and the parent of the buildings. Returns false if the assets don't contain the ground.</summary>
    private bool OpenGround(int surroundingsId)
    {
        SkinObject = IslandGround.Show(surroundingsId);
        if (SkinObject == null)
        {
            return false;
        }
        gridG = Find("gridGreen");
        gridR = Find("gridRed");

        mapObj = _mapData.MapObj[MapData.BuildingsObject] is var existing && existing != null ? existing : new SceneObject("MapPanel");
        _mapData.MapObj[MapData.BuildingsObject] = mapObj;
        mapObj.SetActive(true);
        CreateMarkParents();
        return true;

        SceneObject Find(string name) => SkinObject.Transform.Find(name)!.Owner;
    }

    /// <summary>Creates the parents of what is only visible while a building is moved, and of what is visible at all other times.</summary>
    private void CreateMarkParents()
    {
        moveScopeObj = new SceneObject("moveScope", new Transform(), mapObj!.Transform);
        moveScopeObj2 = new SceneObject("moveScope2", new Transform(), mapObj.Transform);
        SetMoveScope(isShown: false);
    }

    /// <summary>Restores the objects of the buildings after another view, and adapts the border of the island.</summary>
    private void ShowKnownBuildings(int surroundingsId)
    {
        const int usualSurroundings = 1; // the game has no others yet
        var hasBuildings = _mapData.GetInteriorGrid()[BaseGrid.CoreFirstCell, BaseGrid.CoreFirstCell].SeverID != -1; // false until the login data arrives
        if (hasBuildings && (MustRestoreObjects || surroundingsId != usualSurroundings))
        {
            GridAddBuilding(); // creates the objects
            MustRestoreObjects = false;
        }
        SetMapSize();
        SetMapFlag(); // places the flags beside the outermost buildings
    }

    /// <summary>Destroys everything on the island: buildings, flags and marks.</summary>
    private void RemoveObjects()
    {
        _buildings.DelDic(); // destroys the effects on buildings
        for (var i = mapObj!.Transform.ChildCount - 1; i >= 0; i--)
        {
            DestroyObject(mapObj.Transform.Child(i).Owner);
        }
        moveScopeObj = null;
        moveScopeObj2 = null;
        newGridbuildingCreate = null;
        _buildingMove.SetcreateBuilding(isPlacing: false); // the player isn't placing a new building any more
    }

    /// <summary>Hides the sky of the island while the world map is open.</summary>
    private void On_SMT_WorldMap_Enter()
    {
        IslandGround.ShowSky(GetComponent<Camera>()!, isShown: false);
    }

    /// <param name="next">The next view, an <see cref="E_ViewStatus"/>.</param>
    private void On_SMT_WorldMap_Exit(int next)
    {
        if (next == (int)E_ViewStatus.HOME)
        {
            MustRestoreObjects = true;
            _homeCamera.exitWorldMap = true; // the camera descends from above
        }
    }
}

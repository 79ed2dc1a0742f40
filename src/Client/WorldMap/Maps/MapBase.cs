using Vantor.DevTools;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The base class of all maps that islands sail across. A map can be entered and left several times before it is freed.</summary>
public abstract partial class MapBase : Component
{
    /// <summary>Minimum seconds between two requests for the units around the camera.</summary>
    private const float _secondsBetweenRequests = 0.5f;

    private static readonly Vector2Int _nowhere = new(-1, -1);

    /// <summary>The squares of the map (chunks) whose units have to be shown or hidden in the next frame.</summary>
    private readonly HashSet<Vector2Int> _chunksToRefresh = [];

    /// <summary>Models of the NPCs that are part of the background, by id in the NPC table.</summary>
    private readonly Dictionary<int, SceneObject> mStaticNpcDict = [];
    private bool _hasCameraMoved;

    /// <summary>The <see cref="currentViewPoint"/> at the last request for the units around it; (-1, -1) right after the map was entered.</summary>
    private Vector2Int mLastViewPoint = _nowhere;

    /// <summary>Seconds until the units around the camera can be requested again.</summary>
    private float mRequestInterval = _secondsBetweenRequests;

    /// <summary>Whether the map is shown.</summary>
    public bool isEnter { get; private set; }

    /// <summary>The layers of the map, and the unit that the camera follows.</summary>
    public WorldMapLogic logic { get; private set; } = null!;

    /// <summary>The contents of the map file, and what the server has sent about units.</summary>
    public WorldMapData data => logic.data;

    /// <summary>Tasks that run when the map is entered next.</summary>
    public DelayTaskManager delayTaskMgr { get; } = new();

    /// <summary>Finds the routes on which the player's island sails; null until <see cref="Init"/> has run.</summary>
    public PathFinderMgr? pathFinderMgr { get; protected set; }

    /// <summary>The cell at which the camera looks.</summary>
    public Vector2Int currentViewPoint { get; protected set; }

    /// <summary>Whether the map asks the server for the units around the camera.</summary>
    protected virtual bool RequestsNearbyUnits => true;

    public static T Create<T>() where T : MapBase, new()
    {
        var map = new SceneObject(typeof(T).Name);
        map.AddComponent<TestMapRegionsView>(); // does nothing until a developer uses it
        return map.AddComponent<T>();
    }

    public virtual void Init(WorldMapData mapData)
    {
        logic = new WorldMapLogic();
        logic.Init(this, mapData);
    }

    /// <summary>Registers the model of an NPC that is part of the background.</summary>
    public void AddStaticNpcGo(int npcId, SceneObject model) => mStaticNpcDict[npcId] = model;

    /// <summary>Returns the model of an NPC that is part of the background; null for other NPCs.</summary>
    public SceneObject? GetStaticNPCGo(int npcId) => mStaticNpcDict.GetValueOrDefault(npcId);

    /// <summary>Shows the map, and runs the delayed tasks. Also requests the units around the camera.</summary>
    public virtual void Enter()
    {
        PlaceIslands();
        SceneController.Open(this, Map.CameraRules.Still); // WorldMapCameraImpl moves the camera
        WorldMapCameraImpl.GetInstance().Enter(this);
        TestHighlightUnitManager.GetInstance().Enable(Camera.Main!); // draws outlines around units
        currentViewPoint = GetCellPosByClientWorldPos(WorldMapCameraImpl.GetInstance().cameraCtrl.target.Position);
        isEnter = true;
        delayTaskMgr.ExecuteDelayTasks();
        logic.Enter();
        SendEntered();
        RequestNearbyUnits();
    }

    /// <summary>Tells the rest of the game that the map is shown.</summary>
    protected virtual void SendEntered() => SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_WorldMap_Enter, 0, 0);

    /// <summary>Hides the map. Sends <c>SMT_WorldMap_Exit</c> even if the map was already hidden.</summary>
    /// <param name="next">The view that is shown next. Always <c>eNONE</c> for maps other than the main one.</param>
    public virtual void Exit(E_ViewStatus next)
    {
        if (isEnter)
        {
            isEnter = false;
            mLastViewPoint = _nowhere;
            _chunksToRefresh.Clear();
            _hasCameraMoved = false;
            logic.Exit();
            TestHighlightUnitManager.GetInstance().Disable();
            WorldMapCameraImpl.GetInstance().Exit();
            SceneController.Close(this);
        }
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_WorldMap_Exit, (int)next, 0);
    }

    public virtual void Free()
    {
        logic.Free();
        pathFinderMgr?.Free();
        Destroy(Owner);
    }

    /// <summary>Places the players' islands that the server has reported while the map wasn't shown.</summary>
    protected virtual void PlaceIslands()
    {
    }

    protected override void Created()
    {
        this.Hear(SysMessageTypes.SMT_WorldMap_CameraPositionChanged, OnCameraChanged);
        this.Hear(SysMessageTypes.SMT_WorldMap_CameraDistanceChanged, OnCameraChanged);
        this.Hear<Vector2Int>(SysMessageTypes.SMT_WorldMap_Chunk_RefreshUnits, OnRefreshUnits);
    }

    /// <summary>Updates the map. Movements of the camera and of units are handled once per frame.</summary>
    protected override void Frame()
    {
        logic.OnUpdate(Time.Delta);
        if (_hasCameraMoved)
        {
            _hasCameraMoved = false;
            logic.OnUpdateLayersByCameraView();
        }
        if (_chunksToRefresh.Count > 0)
        {
            logic.OnWorldMapChunkRefreshUnit(_chunksToRefresh);
            _chunksToRefresh.Clear();
        }
        if (!isEnter)
        {
            return;
        }
        mRequestInterval -= Time.Delta;
        if (currentViewPoint != mLastViewPoint && mRequestInterval <= 0)
        {
            mRequestInterval = _secondsBetweenRequests;
            mLastViewPoint = currentViewPoint;
            RequestNearbyUnits();
        }
    }

    private void RequestNearbyUnits()
    {
        if (RequestsNearbyUnits)
        {
            MapSys.GetInstance().RequestMapViewInfo(currentViewPoint);
        }
    }

    private void OnCameraChanged()
    {
        if (isEnter)
        {
            _hasCameraMoved = true;
            currentViewPoint = GetCellPosByCurretnViewPos();
        }
    }

    private void OnRefreshUnits(Vector2Int chunk)
    {
        if (isEnter)
        {
            _chunksToRefresh.Add(chunk);
        }
    }
}

using Vantor.DevTools;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>
/// A map that islands cross. Its system makes it and frees it; in between it can be entered and left as often as the player
/// likes.
/// </summary>
public abstract partial class MapBase : Component
{
    /// <summary>Seconds between two questions who is in sight.</summary>
    private const float _viewInterval = 0.5f;

    private static readonly Vector2Int _nowhere = new(-1, -1);

    private readonly HashSet<Vector2Int> _chunksToRefresh = [];
    private readonly Dictionary<int, SceneObject> mStaticNpcDict = [];
    private bool _hasCameraMoved;

    /// <summary>The cell that was asked for last since the map was entered.</summary>
    private Vector2Int mLastViewPoint = _nowhere;
    private float mRequestInterval = _viewInterval;

    public bool isEnter { get; private set; }

    public WorldMapLogic logic { get; private set; } = null!;

    public WorldMapData data => logic.data;

    public WorldMapView view => logic.view;

    /// <summary>What was asked for while the map wasn't shown.</summary>
    public DelayTaskManager delayTaskMgr { get; } = new();

    /// <summary>None where homes don't march by themselves.</summary>
    public PathFinderMgr? pathFinderMgr { get; protected set; }

    /// <summary>The cell at which the camera looks.</summary>
    public Vector2Int currentViewPoint { get; protected set; }

    /// <summary>Whether the server wants to know where the player looks, to tell him who is there.</summary>
    protected virtual bool AsksForView => true;

    public static T Create<T>() where T : MapBase, new()
    {
        var map = new SceneObject(typeof(T).Name);
        map.AddComponent<TestMapRegionsView>();
        return map.AddComponent<T>();
    }

    public virtual void Init(WorldMapData mapData)
    {
        logic = new WorldMapLogic();
        logic.Init(this, mapData);
    }

    /// <summary>An artist has put somebody into the background: whoever has this row looks like that.</summary>
    public void AddStaticNpcGo(int npcId, SceneObject model) => mStaticNpcDict[npcId] = model;

    public SceneObject? GetStaticNPCGo(int npcId) => mStaticNpcDict.GetValueOrDefault(npcId);

    /// <summary>The camera begins above the player's home. What was asked for before is done, and the layers show what is in sight.</summary>
    public virtual void Enter()
    {
        PlaceHomes();
        SceneController.Open(this, Map.CameraRules.Still);
        WorldMapCameraImpl.GetInstance().Enter(this);
        TestHighlightUnitManager.GetInstance().Enable(Camera.Main!);
        currentViewPoint = GetCellPosByClientWorldPos(WorldMapCameraImpl.GetInstance().cameraCtrl.target.Position);
        isEnter = true;
        delayTaskMgr.ExecuteDelayTasks();
        logic.Enter();
        TellEntered();
        AskForView();
    }

    protected virtual void TellEntered() => SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_WorldMap_Enter, 0, 0);

    /// <summary>Everybody hears of it, also when the player hadn't come in yet.</summary>
    /// <param name="next">The view that follows.</param>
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

    /// <summary>Puts homes where the server has told that they are, while the player was elsewhere.</summary>
    protected virtual void PlaceHomes()
    {
    }

    protected override void Created()
    {
        this.Hear(SysMessageTypes.SMT_WorldMap_CameraPositionChanged, OnCameraChanged);
        this.Hear(SysMessageTypes.SMT_WorldMap_CameraDistanceChanged, OnCameraChanged);
        this.Hear<Vector2Int>(SysMessageTypes.SMT_WorldMap_Chunk_RefreshUnits, OnRefreshUnits);
    }

    /// <summary>However often the camera and the units have moved since the last frame, what follows is done once.</summary>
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
            mRequestInterval = _viewInterval;
            mLastViewPoint = currentViewPoint;
            AskForView();
        }
    }

    private void AskForView()
    {
        if (AsksForView)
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

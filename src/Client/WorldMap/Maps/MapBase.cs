using Vantor.Controller.Scene;

namespace Vantor.Game.WorldMap;

/// <summary>
/// A map that islands cross. Its system makes it and frees it; in between it can be entered and left as often as the player
/// likes.
/// </summary>
public abstract partial class MapBase : Component
{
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

    public static T Create<T>() where T : MapBase, new() => new SceneObject(typeof(T).Name).AddComponent<T>();

    public virtual void Init(WorldMapData mapData)
    {
        logic = new WorldMapLogic();
        logic.Init(this, mapData);
    }

    public virtual void Enter()
    {
        isEnter = true;
        delayTaskMgr.ExecuteDelayTasks();
        logic.Enter();
    }

    /// <param name="next">The view that follows.</param>
    public virtual void Exit(E_ViewStatus next)
    {
        isEnter = false;
        logic.Exit();
    }

    public virtual void Free()
    {
        logic.Free();
        pathFinderMgr?.Free();
        Destroy(Owner);
    }

    protected override void Frame() => logic?.OnUpdate(Time.Delta);
}

using Vantor.Controller.Scene;

namespace Vantor.Game.WorldMap;

/// <summary>A map that islands cross. So far it is empty.</summary>
public abstract class MapBase : Component
{
    public static T Create<T>() where T : MapBase, new() => new SceneObject(typeof(T).Name).AddComponent<T>();

    public void Init(WorldMapData data)
    {
    }

    public void Enter()
    {
    }

    /// <param name="next">The view that follows.</param>
    public void Exit(E_ViewStatus next)
    {
    }

    public void Free() => Destroy(Owner);
}

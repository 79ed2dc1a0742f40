namespace Vantor.Game.WorldMap;

/// <summary>The parent object of all layers of a map.</summary>
public sealed partial class WorldMapView : Component
{
    /// <summary>The view of the map that was created last, for <see cref="GetInstance"/>.</summary>
    private static WorldMapView? _instance;

    public static WorldMapView Create(MapBase map) => _instance = new SceneObject("WorldMapView", new Transform(), map.Transform).AddComponent<WorldMapView>();

    /// <summary>Creates the view of a layer, which stays hidden until the map is entered.</summary>
    internal T AddLayer<T>(string name, float height) where T : LayerView, new()
    {
        var layer = new SceneObject(name, new Transform(), Transform);
        layer.Transform.LocalPosition = new Vector3(0, height, 0);
        var view = layer.AddComponent<T>();
        layer.SetActive(false);
        return view;
    }
}

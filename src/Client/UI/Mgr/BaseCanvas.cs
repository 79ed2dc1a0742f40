namespace Vantor.UI.Mgr;

/// <summary>The root canvas of the interface. It contains a canvas for each layer.</summary>
public static class BaseCanvas
{
    public const string Name = "BaseCanvas(Clone)";

    /// <summary>Name of the canvas for the account SDK's screens.</summary>
    public const string SdkCanvas = "VantorSDKCanvas";

    /// <summary>The sorting order for elements above all layers.</summary>
    public const int Highest = ((int)UILayer.Block + 1) * _ordersPerLayer;

    /// <summary>The sorting order for elements behind all panels, but above the main screen.</summary>
    public const int BehindPanels = ((int)UILayer.Panel * _ordersPerLayer) - 1;

    /// <summary>Number of sorting orders per layer, with room for the layer's effects and 3D models.</summary>
    private const int _ordersPerLayer = 100;

    public static void Build(Camera camera)
    {
        var canvas = new SceneObject(Name, new RectTransform()) { Layer = Layers.Number("UI") }.AddComponent<Canvas>();
        canvas.Camera = camera;
        canvas.AddComponent<UICanvasScaler>();
        foreach (var layer in Enum.GetValues<UILayer>())
        {
            if (layer is not (UILayer.None or UILayer.Max))
            {
                AddCanvas(canvas, $"{layer}Canvas", (int)layer * _ordersPerLayer).SetActive(false); // UIMgr shows a layer when a panel opens on it
            }
        }
        AddCanvas(canvas, SdkCanvas, ((int)UILayer.Info * _ordersPerLayer) - 1);
        var blocker = canvas.Transform.Find($"{UILayer.Block}Canvas")!.Owner.AddComponent<Image>();
        blocker.Color = Color.Clear;
    }

    /// <summary>Returns the root canvas, which must have been built.</summary>
    public static Canvas Find() => Scene.Find(Name)!.GetComponent<Canvas>()!;

    private static SceneObject AddCanvas(Canvas root, string name, int order)
    {
        var transform = new RectTransform();
        var canvasObject = new SceneObject(name, transform, root.Transform) { Layer = root.Owner.Layer };
        transform.Stretch();
        var canvas = canvasObject.AddComponent<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingOrder = order;
        return canvasObject;
    }
}

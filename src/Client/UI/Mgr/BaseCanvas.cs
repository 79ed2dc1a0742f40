namespace Vantor.UI.Mgr;

/// <summary>The root of the interface: one canvas, and a canvas of its own for each layer.</summary>
public static class BaseCanvas
{
    public const string Name = "BaseCanvas(Clone)";

    /// <summary>Where the account SDK shows its own screens: over the game's, and below whatever is told and asked meanwhile.</summary>
    public const string SdkCanvas = "VantorSDKCanvas";

    /// <summary>The order of what lies over all layers.</summary>
    public const int Highest = ((int)UILayer.Block + 1) * _ordersPerLayer;

    /// <summary>Between two layers there is room for the effects and figures of the lower one.</summary>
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
                AddCanvas(canvas, $"{layer}Canvas", (int)layer * _ordersPerLayer).SetActive(false);
            }
        }
        AddCanvas(canvas, SdkCanvas, ((int)UILayer.Info * _ordersPerLayer) - 1);
        var blocker = canvas.Transform.Find($"{UILayer.Block}Canvas")!.Owner.AddComponent<Image>();
        blocker.Color = Color.Clear;
    }

    /// <summary>The canvas, once it is built.</summary>
    public static Canvas Find() => Scene.Find(Name)!.GetComponent<Canvas>()!;

    private static SceneObject AddCanvas(Canvas root, string name, int order)
    {
        var place = new RectTransform();
        var made = new SceneObject(name, place, root.Transform) { Layer = root.Owner.Layer };
        place.Stretch();
        var canvas = made.AddComponent<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingOrder = order;
        return made;
    }
}

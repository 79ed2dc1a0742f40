namespace Vantor.UI;

/// <summary>The root of the interface: one canvas, a child of it for each layer.</summary>
public static class BaseCanvas
{
    public const string Name = "BaseCanvas(Clone)";

    public static void Build(Camera camera)
    {
        var canvas = new SceneObject(Name, new RectTransform()).AddComponent<Canvas>();
        canvas.Camera = camera;
        canvas.AddComponent<UICanvasScaler>();
        foreach (var layer in Enum.GetValues<UILayer>())
        {
            if (layer is not (UILayer.None or UILayer.Max))
            {
                var place = new RectTransform();
                var child = new SceneObject($"{layer}Canvas", place);
                place.SetParent(canvas.Transform, keepWorld: false);
                place.Stretch();
                child.SetActive(false);
            }
        }
    }
}

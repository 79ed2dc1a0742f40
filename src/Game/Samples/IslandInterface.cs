/*
 * Lays a sample interface over the scene: a title, a panel with a 3D knight and his name, and a
 * button. AddCanvas comes first in each case, because it loads the theme that AddBox takes its
 * shapes from and creates the camera that draws the interface. The other helpers all end in Add,
 * which creates one element at an anchor of its parent.
 */
using SkiaSharp;
using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>Sample elements of the interface over an island.</summary>
public sealed class IslandInterface
{
    private static readonly Color _cream = Color.Parse("#FFF4DC");
    private static readonly TextLook _outlined = new() { Outline = new SKColor(0x1B, 0x23, 0x3D) };

    private readonly RectTransform _root;

    public IslandInterface(ModelReader models)
    {
        _root = AddCanvas();
        Title = AddText(_root, "The island", 30, new Vector2(0.5f, 1), new Vector2(0, -36), new Vector2(600, 50));
        var panel = AddBox(_root, new Vector2(1, 0.5f), new Vector2(-140, 0), new Vector2(230, 330), "panel", "navy");
        var hero = models.Find("knight")!.Create(panel);
        // The interface camera draws only the UI layer, so the knight and all his parts must be
        // moved to it to appear in the panel.
        hero.SetLayerRecursively(Layers.Number("UI"));
        hero.Transform.LocalPosition = new Vector3(0, -90, -60);
        hero.Transform.LocalScale = new Vector3(62);
        hero.Transform.LocalEulerAngles = new Vector3(0, 165, 0);
        AddText(panel, "Roland", 28, new Vector2(0.5f, 0), new Vector2(0, 34), new Vector2(220, 44));

        AddButton(_root, "Cheer");
    }

    public Label Title { get; }

    /// <summary>Creates an interface with only a button at the bottom.</summary>
    public static Button AddButton(string text) => AddButton(AddCanvas(), text);

    private static RectTransform AddCanvas()
    {
        var theme = Path.Combine(Content.Folder, "ui", "theme.xml");
        // The file is read only if no theme is set yet, since ??= skips its right side otherwise.
        // A second canvas therefore reuses the first theme.
        Theme.Current ??= Theme.Parse(theme, File.ReadAllText(theme));
        // Drawn after cameras of lower depth, and clears only the depth, so that the scene stays
        // visible behind the interface.
        var camera = new SceneObject("UICamera") { Layer = Layers.Number("UI") }.AddComponent<Camera>();
        (camera.Depth, camera.Clear, camera.CullingMask) = (10, CameraClear.Depth, Layers.Mask("UI"));
        (camera.FieldOfView, camera.Far) = (15, 200);
        camera.Transform.Position = new Vector3(0, 0, -1000);
        var canvas = new SceneObject("Canvas", new RectTransform()).AddComponent<Canvas>();
        (canvas.Camera, canvas.ScaleFactor) = (camera, Canvas.GetFittingScale(Screen.Size, new Vector2(1280, 720), 0.5f));
        return canvas.RectTransform;
    }

    private static Button AddButton(RectTransform canvas, string text)
    {
        var box = AddBox(canvas, new Vector2(0.5f, 0), new Vector2(0, 50), new Vector2(220, 60), "button", "action");
        AddText(box, text, 24, new Vector2(0.5f), Vector2.Zero, new Vector2(200, 40));
        return box.AddComponent<Button>();
    }

    private static RectTransform AddBox(RectTransform parent, Vector2 anchor, Vector2 position, Vector2 size, string shape, string tone)
    {
        var box = Add<Image>(parent, anchor, position, size);
        box.Sprite = Theme.Current!.FindShape(shape, tone);
        return box.RectTransform;
    }

    /// <summary>
    /// Labels take no touches, so the text on a button doesn't catch the touch meant for the button
    /// below it.
    /// </summary>
    private static Label AddText(RectTransform parent, string text, float fontSize, Vector2 anchor, Vector2 position, Vector2 size)
    {
        var label = Add<Label>(parent, anchor, position, size);
        (label.Text, label.FontSize, label.Color, label.Look, label.TakesTouches) = (text, fontSize, _cream, _outlined, false);
        return label;
    }

    private static T Add<T>(RectTransform parent, Vector2 anchor, Vector2 position, Vector2 size) where T : Graphic, new()
    {
        // With both anchors at the same point, the element doesn't stretch with its parent, and
        // SizeDelta is its actual size. The title, anchored at (0.5, 1) with position (0, -36),
        // thus hangs 36 units below the middle of the top edge.
        var transform = new RectTransform { AnchorMin = anchor, AnchorMax = anchor };
        var element = new SceneObject(typeof(T).Name, transform, parent);
        (transform.SizeDelta, transform.AnchoredPosition) = (size, position);
        return element.AddComponent<T>();
    }
}

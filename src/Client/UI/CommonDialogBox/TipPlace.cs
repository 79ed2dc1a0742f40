namespace Vantor.UI.CommonDialogBox;

/// <summary>Puts tips beside what they explain, with all of them on the screen.</summary>
internal static class TipPlace
{
    /// <summary>Free space at the edges of the screen.</summary>
    private const float _edge = 12;

    /// <param name="pivot">The part of the tip that comes to the point: 0,0 its lower left corner.</param>
    public static void Put(RectTransform tip, Vector3 world, Vector2 pivot)
    {
        tip.Pivot = pivot;
        tip.Position = world;
        var screen = ((RectTransform)tip.Parent!).Rect;
        var position = new Vector2(tip.LocalPosition.X, tip.LocalPosition.Y);
        var lowest = screen.Min + new Vector2(_edge) - tip.Rect.Min;
        var highest = Vector2.Max(lowest, screen.Max - new Vector2(_edge) - tip.Rect.Max);
        tip.LocalPosition = new Vector3(Vector2.Clamp(position, lowest, highest), 0);
    }

    /// <summary>Above a control.</summary>
    /// <param name="side">Where both line up: 0 their left edges, 0.5 their middles.</param>
    public static void PutAbove(SceneObject tip, SceneObject control, float side = 0.5f)
    {
        var place = (RectTransform)tip.Transform;
        var target = (RectTransform)control.Transform;
        place.AnchorMin = place.AnchorMax = new Vector2(0.5f);
        Layout.Rebuild(place);
        var world = target.TransformPoint(new Vector3(float.Lerp(target.Rect.Min.X, target.Rect.Max.X, side), target.Rect.Max.Y + _edge, 0));
        var panel = place.Parent!;
        var local = panel.Parent!.InverseTransformPoint(world) - panel.LocalPosition; // the panel may still be growing
        Put(place, panel.TransformPoint(local), new Vector2(side, 0));
    }
}

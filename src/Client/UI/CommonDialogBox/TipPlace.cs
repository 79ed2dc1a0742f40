namespace Vantor.UI.CommonDialogBox;

/// <summary>Places tips beside the controls that they explain, and keeps them on the screen.</summary>
internal static class TipPlace
{
    /// <summary>Distance of a tip from the edges of the screen and from its control.</summary>
    private const float _margin = 12;

    /// <summary>Places a tip at a point, and moves it as far as necessary to keep it on the screen.</summary>
    /// <param name="world">The point, in the same coordinates as the <c>Position</c> of controls.</param>
    /// <param name="pivot">The part of the tip that is placed on the point; 0, 0 is its lower left corner.</param>
    public static void Put(RectTransform tip, Vector3 world, Vector2 pivot)
    {
        tip.Pivot = pivot;
        tip.Position = world;
        var screen = ((RectTransform)tip.Parent!).Rect;
        var position = new Vector2(tip.LocalPosition.X, tip.LocalPosition.Y);
        var lowest = screen.Min + new Vector2(_margin) - tip.Rect.Min;
        var highest = Vector2.Max(lowest, screen.Max - new Vector2(_margin) - tip.Rect.Max);
        tip.LocalPosition = new Vector3(Vector2.Clamp(position, lowest, highest), 0);
    }

    /// <summary>Places a tip above a control.</summary>
    /// <param name="side">Where the tip and the control are aligned: 0 at their left edges, 0.5 in the middle.</param>
    public static void PutAbove(SceneObject tip, SceneObject control, float side = 0.5f)
    {
        var transform = (RectTransform)tip.Transform;
        var target = (RectTransform)control.Transform;
        transform.AnchorMin = transform.AnchorMax = new Vector2(0.5f);
        Layout.Rebuild(transform);
        var world = target.TransformPoint(new Vector3(float.Lerp(target.Rect.Min.X, target.Rect.Max.X, side), target.Rect.Max.Y + _margin, 0));
        var panel = transform.Parent!;
        // panel.InverseTransformPoint would be wrong here: it uses the panel's scale, which changes during the opening animation.
        var local = panel.Parent!.InverseTransformPoint(world) - panel.LocalPosition;
        Put(transform, panel.TransformPoint(local), new Vector2(side, 0));
    }
}

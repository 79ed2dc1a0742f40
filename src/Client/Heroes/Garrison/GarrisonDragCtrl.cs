namespace Vantor.UI.Role;

/// <summary>Lets the player drag a picture within the bounds of a container.</summary>
public sealed class GarrisonDragCtrl : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>The area that the picture can't leave.</summary>
    public RectTransform container = null!;

    /// <summary>Offset from the finger to the middle of the picture, on the screen.</summary>
    private Vector2 offset;

    public event Action? OnDragBegin;

    /// <summary>
    /// Raised when the drag ends. The argument is the picture's position on the screen, ignoring the bounds of the container; if the drag was interrupted,
    /// the position at its beginning.
    /// </summary>
    public event Action<Vector2>? OnDragEnd;

    private RectTransform rt => (RectTransform)Transform;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        offset = rt.ToScreen(rt.Rect.Center) - pointer.PressPosition;
        OnDragBegin?.Invoke();
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        var half = rt.Size / 2;
        var position = Vector2.Clamp(container.FromScreen(pointer.Position + offset), container.Rect.Min + half, container.Rect.Max - half);
        Transform.Position = container.TransformPoint(new Vector3(position, 0));
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer) => OnDragEnd?.Invoke((pointer.IsCancelled ? pointer.PressPosition : pointer.Position) + offset);
}

namespace Vantor.UI.Role;

/// <summary>Lets a picture be dragged about, as far as its row reaches.</summary>
public sealed class GarrisonDragCtrl : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>What the picture doesn't leave.</summary>
    public RectTransform container = null!;

    /// <summary>From the finger to the picture's middle, on the screen.</summary>
    private Vector2 offset;

    public event Action? OnDragBegin;

    /// <summary>With the point of the screen where the picture would be if nothing held it.</summary>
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
        var place = Vector2.Clamp(container.FromScreen(pointer.Position + offset), container.Rect.Min + half, container.Rect.Max - half);
        Transform.Position = container.TransformPoint(new Vector3(place, 0));
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer) => OnDragEnd?.Invoke(pointer.Position + offset);
}

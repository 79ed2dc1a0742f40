namespace Vantor.UI.Guide;

/// <summary>Tells how a finger is dragged over its element, in the element's own space.</summary>
public sealed class DragCtrl : Component, IPointerDown, IPointerUp, IDrag, IEndDrag
{
    /// <summary>Where the finger has gone down.</summary>
    public Vector2 DragStart { get; private set; }

    /// <summary>Where it was last.</summary>
    public Vector2 DragEnd { get; private set; }

    /// <summary>Where the finger is on the screen, and the last point in whole numbers.</summary>
    public event Action<Vector2, int, int>? OnDragEndEvent;

    public event Action<PointerEvent>? OnBeginDragEvent;

    public event Action<PointerEvent>? OnDragingEvent;

    public event Action<PointerEvent>? OnEndDragEvent;

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        DragStart = ((RectTransform)Transform).FromScreen(pointer.Position);
        OnBeginDragEvent?.Invoke(pointer);
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        DragEnd = ((RectTransform)Transform).FromScreen(pointer.Position);
        OnDragingEvent?.Invoke(pointer);
    }

    void IPointerUp.OnPointerUp(PointerEvent pointer) => OnEndDragEvent?.Invoke(pointer);

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        Log.Info($"DragLen:{DragEnd}");
        OnDragEndEvent?.Invoke(pointer.Position, (int)DragEnd.X, (int)DragEnd.Y);
        OnEndDragEvent?.Invoke(pointer);
    }
}

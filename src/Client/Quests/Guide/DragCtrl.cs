namespace Vantor.UI.Guide;

/// <summary>Reports how a finger is dragged over the element. <see cref="DragStart"/> and <see cref="DragEnd"/> are in the element's local space.</summary>
public sealed class DragCtrl : Component, IPointerDown, IPointerUp, IDrag, IEndDrag
{
    /// <summary>Where the finger has touched the element.</summary>
    public Vector2 DragStart { get; private set; }

    /// <summary>The last position of the finger.</summary>
    public Vector2 DragEnd { get; private set; }

    /// <summary>
    /// Raised when a drag ends, unless it was interrupted. The arguments are the finger's position on the screen, and <see cref="DragEnd"/> in whole numbers.
    /// </summary>
    public event Action<Vector2, int, int>? OnDragEndEvent;

    /// <summary>Raised when the finger touches the element, even if no drag follows.</summary>
    public event Action<PointerEvent>? OnBeginDragEvent;

    /// <summary>Raised whenever the finger moves during a drag.</summary>
    public event Action<PointerEvent>? OnDragingEvent;

    /// <summary>Raised when the finger is lifted. After a drag it is raised twice, so handlers must allow a second call.</summary>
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
        Log.Info($"DragLen:{DragEnd}"); // a position, not a length
        if (!pointer.IsCancelled)
        {
            OnDragEndEvent?.Invoke(pointer.Position, (int)DragEnd.X, (int)DragEnd.Y);
        }
        OnEndDragEvent?.Invoke(pointer);
    }
}

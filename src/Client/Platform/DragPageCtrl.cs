namespace Vantor.UI.Account;

/// <summary>Raises events when a finger is dragged over its element.</summary>
public sealed class DragPageCtrl : Component, IBeginDrag, IDrag, IEndDrag
{
    public event Action<PointerEvent>? OnBeginDragEvent;

    public event Action<PointerEvent>? OnDragEvent;

    public event Action<PointerEvent>? OnEndDragDragEvent;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => OnBeginDragEvent?.Invoke(pointer);

    void IDrag.OnDrag(PointerEvent pointer) => OnDragEvent?.Invoke(pointer);

    void IEndDrag.OnEndDrag(PointerEvent pointer) => OnEndDragDragEvent?.Invoke(pointer);
}

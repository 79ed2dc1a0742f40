namespace Vantor.UI.Scroller.Selection;

/// <summary>Base class of cells with a part that the player can drag out of the list.</summary>
public abstract class DragSelectionCellView : SelectionCellView
{
    /// <summary>The part that can be dragged; null for none.</summary>
    protected virtual RectTransform? dragObj => null;

    protected override void Started()
    {
        if (dragObj == null)
        {
            return;
        }
        var trigger = dragObj.Owner.GetOrAddComponent<EventTrigger>();
        trigger.Add(PointerEventKind.BeginDrag, OnBeginDrag);
        trigger.Add(PointerEventKind.Drag, OnDraging);
        trigger.Add(PointerEventKind.EndDrag, OnEndDrag);
    }

    protected virtual void OnBeginDrag(PointerEvent pointer)
    {
    }

    /// <summary>Moves the part to the pointer.</summary>
    protected virtual void OnDraging(PointerEvent pointer)
    {
        if (dragObj!.Parent is RectTransform parent)
        {
            dragObj.AnchoredPosition = parent.FromScreen(pointer.Position);
        }
    }

    protected virtual void OnEndDrag(PointerEvent pointer)
    {
    }
}

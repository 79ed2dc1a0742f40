namespace Vantor.UI.LayoutManager;

/// <summary>Passes touches on from a cell to the first object behind it. The list behind the cell can thus scroll.</summary>
public sealed partial class EventPassOn : Component, IPointerClick, IPointerDown, IPointerUp, IPotentialDrag, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>The latest event of the drag.</summary>
    private PointerEvent? _dragData;

    // The objects behind the cell that receive the press and the drag; null for none.
    private SceneObject? _pointerPress;
    private SceneObject? _pointerDrag;

    /// <summary>Whether touches are passed on.</summary>
    private bool enable = true;

    /// <summary>Raised when a press begins.</summary>
    public event Action? OnDownEvent;

    /// <summary>Raised when the press ends or becomes a drag, and again at every step of the drag.</summary>
    public event Action? OnUpEvent;

    /// <summary>Whether the object behind the cell is being dragged.</summary>
    public bool dragging { get; private set; }

    /// <summary>Whether the latest press has become a drag. The cell must then ignore the click that follows.</summary>
    public bool Graged { get; private set; }

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        _pointerPress = null;
        _pointerDrag = null;
        dragging = false;
        Graged = false;
        if (!enable)
        {
            return;
        }
        var behind = GetFirstRaycastBehind(pointer);
        _pointerPress = Pointers.FindReceiver(behind, PointerEventKind.Down);
        _pointerDrag = Pointers.FindReceiver(behind, PointerEventKind.Drag);
        Pointers.Send(_pointerPress, PointerEventKind.Down, pointer);
        OnDownEvent?.Invoke();
    }

    void IPointerUp.OnPointerUp(PointerEvent pointer)
    {
        if (enable && !Graged)
        {
            Pointers.Send(_pointerPress, PointerEventKind.Up, pointer);
        }
        OnUpEvent?.Invoke();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        // Only if the finger was lifted over the object that was pressed.
        if (enable && _pointerPress != null && Pointers.FindReceiver(GetFirstRaycastBehind(pointer), PointerEventKind.Click) == _pointerPress)
        {
            Pointers.Send(_pointerPress, PointerEventKind.Click, pointer);
        }
    }

    void IPotentialDrag.OnInitializePotentialDrag(PointerEvent pointer)
    {
        if (enable)
        {
            Pointers.Send(_pointerDrag, PointerEventKind.PotentialDrag, pointer);
        }
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        if (!enable)
        {
            return;
        }
        Pointers.Send(_pointerDrag, PointerEventKind.BeginDrag, pointer);
        if (_pointerPress != _pointerDrag) // the pressed object can't be dragged, so its press ends
        {
            Pointers.Send(_pointerPress, PointerEventKind.Up, pointer);
            _pointerPress = null;
        }
        Graged = true;
        dragging = true;
        _dragData = pointer;
        OnUpEvent?.Invoke();
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (enable)
        {
            Pointers.Send(_pointerDrag, PointerEventKind.Drag, pointer);
            _dragData = pointer;
            OnUpEvent?.Invoke();
        }
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        if (enable)
        {
            EndDrag(pointer);
        }
    }

    protected override void Deactivated() => EndDragEarly();

    /// <summary>Ends the drag before the finger is lifted, because the cell disappears or stops passing touches on.</summary>
    private void EndDragEarly()
    {
        if (enable && dragging)
        {
            EndDrag(_dragData!);
        }
    }

    private void EndDrag(PointerEvent pointer)
    {
        dragging = false;
        Pointers.Send(_pointerDrag, PointerEventKind.EndDrag, pointer);
    }

    /// <summary>Returns the first object under the pointer that doesn't pass touches on; null if there is none.</summary>
    private SceneObject? GetFirstRaycastBehind(PointerEvent pointer)
    {
        foreach (var hit in Pointers.HitAll(pointer.Position))
        {
            if (!PassesOn(hit) && !PassesOn(Pointers.FindReceiver(hit, PointerEventKind.Down)))
            {
                return hit;
            }
        }
        return null;
    }

    /// <summary>Whether a control passes touches on to the objects behind it.</summary>
    private static bool PassesOn(SceneObject? control) => control != null && control.TryGetComponent<EventPassOn>(out _);
}

namespace Vantor.Engine;

/// <summary>Tracks a finger from its press to its release, and sends its pointer events.</summary>
internal sealed class Finger(int id)
{
    /// <summary>Distance in screen points that a finger must move to start a drag.</summary>
    public const float DragThreshold = 12;

    private SceneObject? _clickTarget;

    // The objects under the finger that handle its Enter and its Exit event. These can be two objects, because not all handle both events.
    private SceneObject? _enterTarget;
    private SceneObject? _exitTarget;

    public PointerEvent Pointer { get; } = new() { FingerId = id };

    public bool HasEnded { get; private set; }

    public void Update(Touch touch)
    {
        Pointer.Position = touch.Position;
        Pointer.Delta = touch.Delta;
        Pointer.IsCancelled = touch.Phase == TouchPhase.Cancelled;
        if (touch.Phase != TouchPhase.Stationary || touch.IsFromWheel)
        {
            Pointer.Hit = Pointers.HitFirst(touch.Position);
        }
        HasEnded = touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled;
        if (touch.IsFromWheel)
        {
            // The mouse wheel moves two artificial fingers to zoom the world. They press nothing in the interface.
            return;
        }
        if (touch.Phase == TouchPhase.Began)
        {
            Press();
        }
        if (touch.Phase is TouchPhase.Moved or TouchPhase.Ended)
        {
            Move();
        }
        if (HasEnded)
        {
            Release(canClick: touch.Phase == TouchPhase.Ended);
        }
    }

    private void Press()
    {
        Pointer.PressPosition = Pointer.Position;
        Hover(Pointer.Hit);
        Select();
        _clickTarget = Pointers.FindReceiver(Pointer.Hit, PointerEventKind.Click);
        var pressed = Pointers.FindReceiver(Pointer.Hit, PointerEventKind.Down);
        Pointer.Pressed = pressed == null ? _clickTarget : pressed;
        Pointer.Dragged = Pointers.FindReceiver(Pointer.Hit, PointerEventKind.Drag);
        Pointers.Send(pressed, PointerEventKind.Down, Pointer);
        Pointers.Send(Pointer.Dragged, PointerEventKind.PotentialDrag, Pointer);
    }

    private void Move()
    {
        Hover(Pointer.Hit);
        if (Pointer.Dragged == null)
        {
            return;
        }
        if (!Pointer.IsDragging)
        {
            if (Vector2.Distance(Pointer.Position, Pointer.PressPosition) < DragThreshold)
            {
                return;
            }
            Pointer.IsDragging = true;
            if (Pointer.Pressed != Pointer.Dragged)
            {
                // Another object takes the drag, so the press ends without a click.
                Pointers.Send(Pointer.Pressed, PointerEventKind.Up, Pointer);
                Pointer.Pressed = null;
            }
            Pointers.Send(Pointer.Dragged, PointerEventKind.BeginDrag, Pointer);
        }
        if (Pointer.Delta != default)
        {
            Pointers.Send(Pointer.Dragged, PointerEventKind.Drag, Pointer);
        }
    }

    private void Release(bool canClick)
    {
        var pressed = Pointer.Pressed;
        Pointers.Send(pressed, PointerEventKind.Up, Pointer);
        if (canClick && pressed != null && _clickTarget != null && Pointers.FindReceiver(Pointer.Hit, PointerEventKind.Click) == _clickTarget)
        {
            Pointers.Send(_clickTarget, PointerEventKind.Click, Pointer);
        }
        Pointer.Pressed = null;
        if (Pointer.IsDragging)
        {
            Pointers.Send(Pointer.Dragged, PointerEventKind.EndDrag, Pointer);
        }
        (Pointer.IsDragging, Pointer.Dragged) = (false, null);
        Hover(null);
    }

    private void Hover(SceneObject? hit)
    {
        var (exitTarget, enterTarget) = (Pointers.FindReceiver(hit, PointerEventKind.Exit), Pointers.FindReceiver(hit, PointerEventKind.Enter));
        if (_exitTarget != exitTarget)
        {
            Pointers.Send(_exitTarget, PointerEventKind.Exit, Pointer);
            _exitTarget = exitTarget;
        }
        if (_enterTarget != enterTarget)
        {
            _enterTarget = enterTarget;
            Pointers.Send(enterTarget, PointerEventKind.Enter, Pointer);
        }
    }

    /// <summary>Selects the pressed control or the pressed element that handles <see cref="ISelect"/>. Other presses end the selection.</summary>
    private void Select()
    {
        for (var transform = Pointer.Hit == null ? null : Pointer.Hit.Transform; transform != null; transform = transform.Parent)
        {
            var control = transform.Owner.GetComponent<Control>();
            if (control != null || transform.Owner.GetComponent<ISelect>() != null)
            {
                Pointers.Selected = control == null || control.IsInteractable ? transform.Owner : null;
                return;
            }
        }
        Pointers.Selected = null;
    }
}

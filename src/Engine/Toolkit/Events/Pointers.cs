namespace Vantor.Engine;

/// <summary>
/// Turns touches into pointer events. An event goes to the frontmost graphic that takes touches, or to its nearest ancestor that handles this kind of
/// event.
/// </summary>
public static class Pointers
{
    private static readonly List<Finger> _fingers = [];
    private static readonly PointerEvent _wheel = new();
    private static SceneObject? _selected;

    /// <summary>The selected element, or null. Each press selects the control under the finger, or ends the selection. A selected input field receives the keys.</summary>
    public static SceneObject? Selected
    {
        get => _selected == null ? null : _selected; // also replaces a destroyed element with null
        set
        {
            if (_selected == value)
            {
                return;
            }
            var former = _selected;
            _selected = value;
            var pointer = new PointerEvent();
            Send(former, PointerEventKind.Deselect, pointer);
            Send(value, PointerEventKind.Select, pointer);
        }
    }

    /// <summary>Whether a finger is over the interface or drags a part of it.</summary>
    public static bool IsOverInterface(int fingerId)
    {
        foreach (var finger in _fingers)
        {
            if (finger.Pointer.FingerId == fingerId)
            {
                return finger.Pointer.Hit != null || finger.Pointer.IsDragging;
            }
        }
        return Input.IsWheelTurning && HitFirst(Input.PointerPosition) != null;
    }

    /// <summary>Returns the frontmost object that takes touches at a screen point, or null.</summary>
    public static SceneObject? HitFirst(Vector2 screenPoint)
    {
        Display.Refresh();
        for (var i = Display.Entries.Count - 1; i >= 0; i--)
        {
            if (IsHit(Display.Entries[i], screenPoint))
            {
                return Display.Entries[i].Item!.Graphic.Owner;
            }
        }
        return null;
    }

    /// <summary>Returns all objects that take touches at a screen point, from front to back.</summary>
    public static List<SceneObject> HitAll(Vector2 screenPoint)
    {
        var found = new List<SceneObject>();
        Display.Refresh();
        for (var i = Display.Entries.Count - 1; i >= 0; i--)
        {
            if (IsHit(Display.Entries[i], screenPoint))
            {
                found.Add(Display.Entries[i].Item!.Graphic.Owner);
            }
        }
        return found;
    }

    /// <summary>Sends an event to an object, but not to its ancestors. Returns whether the object is active and handles this kind of event.</summary>
    public static bool Send(SceneObject? target, PointerEventKind kind, PointerEvent pointer)
    {
        if (target == null || !target.ActiveInHierarchy)
        {
            return false;
        }
        var isHandled = false;
        for (var i = 0; i < target.Components.Count; i++)
        {
            var component = target.Components[i];
            if (!PointerHandlers.Has(component, kind))
            {
                continue;
            }
            isHandled = true;
            try
            {
                PointerHandlers.Call(component, kind, pointer);
            }
            catch (Exception error)
            {
                Log.Error(error, component.DescribeForLog(kind.ToString()));
            }
        }
        return isHandled;
    }

    /// <summary>Returns the object itself or its nearest ancestor that handles this kind of event, or null.</summary>
    public static SceneObject? FindReceiver(SceneObject? target, PointerEventKind kind)
    {
        for (var transform = target == null ? null : target.Transform; transform != null; transform = transform.Parent)
        {
            for (var i = 0; i < transform.Owner.Components.Count; i++)
            {
                if (PointerHandlers.Has(transform.Owner.Components[i], kind))
                {
                    return transform.Owner;
                }
            }
        }
        return null;
    }

    internal static void Update()
    {
        _fingers.RemoveAll(static finger => finger.HasEnded);
        if (Input.Touches.IsEmpty && Input.Wheel == 0)
        {
            return;
        }
        Layout.Run();
        foreach (var touch in Input.Touches)
        {
            var finger = _fingers.Find(finger => finger.Pointer.FingerId == touch.FingerId);
            if (finger == null)
            {
                _fingers.Add(finger = new Finger(touch.FingerId));
            }
            finger.Update(touch);
        }
        if (Input.Wheel != 0)
        {
            (_wheel.Position, _wheel.Wheel, _wheel.Hit) = (Input.PointerPosition, Input.Wheel, HitFirst(Input.PointerPosition));
            Send(FindReceiver(_wheel.Hit, PointerEventKind.Wheel), PointerEventKind.Wheel, _wheel);
        }
    }

    internal static void Reset()
    {
        _fingers.Clear();
        _selected = null;
    }

    private static bool IsHit(DisplayEntry entry, Vector2 screenPoint) =>
        entry.Item != null && entry.Item.Graphic.TakesTouches && entry.Item.IsTouchedAt(new Vector2(screenPoint.X, Screen.Height - screenPoint.Y));
}

/*
 * Connects pointer event kinds to the interfaces that components implement for them. Has tells
 * whether a component takes a kind, and Call then delivers the event. Both treat an EventTrigger
 * separately, because its callbacks decide what it handles, not its interfaces. No state is kept,
 * so a caller must ask Has before Call.
 */
namespace Vantor.Engine;

/// <summary>Checks whether a component handles a kind of pointer event, and sends it these events.</summary>
internal static class PointerHandlers
{
    /// <summary>
    /// The order of the cases matters: an inactive component handles nothing, not even as an
    /// EventTrigger, and a trigger is asked for its callbacks before any interface is tested. The
    /// last case answers for Submit, and for any value outside the enum too.
    /// </summary>
    public static bool Has(Component component, PointerEventKind kind) => kind switch
    {
        _ when !component.IsActive => false,
        _ when component is EventTrigger trigger => trigger.Has(kind),
        PointerEventKind.Down => component is IPointerDown,
        PointerEventKind.Up => component is IPointerUp,
        PointerEventKind.Click => component is IPointerClick,
        PointerEventKind.Enter => component is IPointerEnter,
        PointerEventKind.Exit => component is IPointerExit,
        PointerEventKind.PotentialDrag => component is IPotentialDrag,
        PointerEventKind.BeginDrag => component is IBeginDrag,
        PointerEventKind.Drag => component is IDrag,
        PointerEventKind.EndDrag => component is IEndDrag,
        PointerEventKind.Wheel => component is IWheel,
        PointerEventKind.Select => component is ISelect,
        PointerEventKind.Deselect => component is IDeselect,
        _ => component is ISubmit,
    };

    /// <summary>
    /// Needs a component for which Has returned true for the same kind. IsActive isn't checked
    /// again here, and without the matching interface the cast throws an InvalidCastException.
    /// </summary>
    public static void Call(Component component, PointerEventKind kind, PointerEvent pointer)
    {
        if (component is EventTrigger trigger)
        {
            // Errors in these callbacks are caught and logged by Listeners, while an exception
            // from an interface method below reaches the caller.
            trigger.Invoke(kind, pointer);
            return;
        }
        switch (kind)
        {
            case PointerEventKind.Down: ((IPointerDown)component).OnPointerDown(pointer); break;
            case PointerEventKind.Up: ((IPointerUp)component).OnPointerUp(pointer); break;
            case PointerEventKind.Click: ((IPointerClick)component).OnPointerClick(pointer); break;
            case PointerEventKind.Enter: ((IPointerEnter)component).OnPointerEnter(pointer); break;
            case PointerEventKind.Exit: ((IPointerExit)component).OnPointerExit(pointer); break;
            case PointerEventKind.PotentialDrag: ((IPotentialDrag)component).OnInitializePotentialDrag(pointer); break;
            case PointerEventKind.BeginDrag: ((IBeginDrag)component).OnBeginDrag(pointer); break;
            case PointerEventKind.Drag: ((IDrag)component).OnDrag(pointer); break;
            case PointerEventKind.EndDrag: ((IEndDrag)component).OnEndDrag(pointer); break;
            case PointerEventKind.Wheel: ((IWheel)component).OnWheel(pointer); break;
            case PointerEventKind.Select: ((ISelect)component).OnSelect(pointer); break;
            case PointerEventKind.Deselect: ((IDeselect)component).OnDeselect(pointer); break;
            case PointerEventKind.Submit: ((ISubmit)component).OnSubmit(pointer); break;
        }
    }
}

/*
 * Maps each PointerRole to the interface that a component needs for it. Has makes the test and
 * Call makes the matching method call, so the two lists of roles must stay in step. An
 * EventTrigger bypasses both lists and is given the role itself.
 */
namespace Vantor.Engine;

/// <summary>Checks whether a component handles a kind of pointer event, and sends it these events.</summary>
internal static class PointerRoles
{
    /// <summary>
    /// The first two cases ignore the role's value and must stay on top: they rule out inactive
    /// components, then let a trigger answer for itself. For example, Drag on an active component
    /// that isn't a trigger is true only if it implements IDrag.
    /// </summary>
    public static bool Has(Component component, PointerRole role) => role switch
    {
        _ when !component.IsActive => false,
        _ when component is EventTrigger trigger => trigger.Has(role),
        PointerRole.Down => component is IPointerDown,
        PointerRole.Up => component is IPointerUp,
        PointerRole.Click => component is IPointerClick,
        PointerRole.Enter => component is IPointerEnter,
        PointerRole.Exit => component is IPointerExit,
        PointerRole.PotentialDrag => component is IPotentialDrag,
        PointerRole.BeginDrag => component is IBeginDrag,
        PointerRole.Drag => component is IDrag,
        PointerRole.EndDrag => component is IEndDrag,
        PointerRole.Wheel => component is IWheel,
        PointerRole.Select => component is ISelect,
        PointerRole.Deselect => component is IDeselect,
        _ => component is ISubmit,
    };

    /// <summary>
    /// Expects that Has was true for this component and role, since the casts below don't test the
    /// type.
    /// </summary>
    public static void Call(Component component, PointerRole role, PointerEvent pointer)
    {
        if (component is EventTrigger trigger)
        {
            trigger.Invoke(role, pointer);
            // A trigger must not reach the switch, where it would be cast to an interface it
            // needn't implement.
            return;
        }
        // A role without a case here would be dropped silently, although the last case of Has
        // could still accept it through ISubmit.
        switch (role)
        {
            case PointerRole.Down: ((IPointerDown)component).OnPointerDown(pointer); break;
            case PointerRole.Up: ((IPointerUp)component).OnPointerUp(pointer); break;
            case PointerRole.Click: ((IPointerClick)component).OnPointerClick(pointer); break;
            case PointerRole.Enter: ((IPointerEnter)component).OnPointerEnter(pointer); break;
            case PointerRole.Exit: ((IPointerExit)component).OnPointerExit(pointer); break;
            case PointerRole.PotentialDrag: ((IPotentialDrag)component).OnInitializePotentialDrag(pointer); break;
            case PointerRole.BeginDrag: ((IBeginDrag)component).OnBeginDrag(pointer); break;
            case PointerRole.Drag: ((IDrag)component).OnDrag(pointer); break;
            case PointerRole.EndDrag: ((IEndDrag)component).OnEndDrag(pointer); break;
            case PointerRole.Wheel: ((IWheel)component).OnWheel(pointer); break;
            case PointerRole.Select: ((ISelect)component).OnSelect(pointer); break;
            case PointerRole.Deselect: ((IDeselect)component).OnDeselect(pointer); break;
            case PointerRole.Submit: ((ISubmit)component).OnSubmit(pointer); break;
        }
    }
}

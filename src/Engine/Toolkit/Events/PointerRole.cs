namespace Vantor.Engine;

/// <summary>
/// What can happen to an interface element. An event goes to the object hit, or to its nearest ancestor that has the role:
/// a component with the role's interface, or an <see cref="EventTrigger"/> with a callback for it.
/// </summary>
public enum PointerRole
{
    Down,
    Up,
    Click,
    Enter,
    Exit,

    /// <summary>The press found something that can be dragged; no drag has begun yet.</summary>
    PotentialDrag,
    BeginDrag,
    Drag,
    EndDrag,
    Wheel,

    /// <summary>The element has become the selected one.</summary>
    Select,
    Deselect,

    /// <summary>Code has the element do what a click does.</summary>
    Submit,
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

public interface IPotentialDrag
{
    void OnInitializePotentialDrag(PointerEvent pointer);
}

public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}

public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}

public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}

public interface IWheel
{
    void OnWheel(PointerEvent pointer);
}

public interface ISelect
{
    void OnSelect(PointerEvent pointer);
}

public interface IDeselect
{
    void OnDeselect(PointerEvent pointer);
}

public interface ISubmit
{
    void OnSubmit(PointerEvent pointer);
}

namespace Vantor.Engine;

/// <summary>
/// The kinds of pointer events. An event goes to the touched object, or to its nearest ancestor that handles this kind. An object
/// handles a kind if a component implements the interface for it, or if an <see cref="EventTrigger"/> has a callback for it.
/// Up goes only to <see cref="PointerEvent.Pressed"/>. All drag events go only to <see cref="PointerEvent.Dragged"/>,
/// the object that handles Drag.
/// </summary>
public enum PointerEventKind
{
    Down,

    /// <summary>The press has ended, usually because the finger was lifted. Also sent when the finger begins to drag something else.</summary>
    Up,
    Click,
    Enter,
    Exit,

    /// <summary>The finger has pressed something that can be dragged, but hasn't moved yet.</summary>
    PotentialDrag,
    BeginDrag,
    Drag,
    EndDrag,
    Wheel,

    /// <summary>The element has been selected.</summary>
    Select,
    Deselect,

    /// <summary>Sent by code to do the same as a click.</summary>
    Submit,
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>A component that handles the end of a press, <see cref="PointerEventKind.Up"/>.</summary>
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

/// <summary>A component that can be dragged and handles the press before the finger has moved.</summary>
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

/// <summary>A component that handles the selection of its element.</summary>
public interface ISelect
{
    void OnSelect(PointerEvent pointer);
}

public interface IDeselect
{
    void OnDeselect(PointerEvent pointer);
}

/// <summary>A component that code can click by sending <see cref="PointerEventKind.Submit"/>.</summary>
public interface ISubmit
{
    void OnSubmit(PointerEvent pointer);
}

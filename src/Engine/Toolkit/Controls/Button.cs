namespace Vantor.Engine;

/// <summary>A control that can be clicked. It has no look, sound or animation of its own.</summary>
[ForContent]
public class Button : Control, IPointerClick, ISubmit
{
    public Listeners Clicked { get; } = new();

    /// <summary>Raises <see cref="Clicked"/> if <see cref="Control.IsInteractable"/> is true.</summary>
    public void Click()
    {
        if (IsInteractable)
        {
            Clicked.Invoke();
        }
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer) => Click();

    void ISubmit.OnSubmit(PointerEvent pointer) => Click();
}

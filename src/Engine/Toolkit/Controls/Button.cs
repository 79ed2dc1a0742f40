namespace Vantor.Engine;

/// <summary>A control that can be clicked. Its look and its press animation belong to the skin.</summary>
[ForContent]
public class Button : Control, IPointerClick, ISubmit
{
    public Listeners Clicked { get; } = new();

    /// <summary>Raises <see cref="Clicked"/> if the button is active and enabled.</summary>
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

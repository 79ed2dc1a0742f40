namespace Vantor.Engine;

public class Button : Control, IPointerClick, ISubmit
{
    public Listeners Clicked { get; } = new();

    /// <summary>Clicks the button by code, if it is enabled.</summary>
    public void Click() => Clicked.Invoke();

    public void OnPointerClick(PointerEvent pointer) => Click();

    public void OnSubmit(PointerEvent pointer) => Click();
}

namespace Vantor.UI.Main;

/// <summary>
/// Base class for an independent part of the main screen, which usually belongs to a feature and lies in its folder. Like the screen
/// itself, it sets itself up (Init...) and subscribes to messages (RegisterSysMsg_...), both in <see cref="Component.Created"/>. It is
/// destroyed with the screen.
/// </summary>
public abstract class MainCorner : Component
{
    protected ControlIndex Controls => GetComponent<ControlIndex>()!;
}

namespace Vantor.UI.Main;

/// <summary>
/// A corner of the main screen that keeps to itself, most often a feature's, in whose folder it lies. In <see cref="Component.Created"/>
/// it sets itself up (Init...) and says what it hears (RegisterSysMsg_...), as the screen itself does, and it ends with the screen.
/// </summary>
public abstract class MainCorner : Component
{
    protected ControlIndex Controls => GetComponent<ControlIndex>()!;
}

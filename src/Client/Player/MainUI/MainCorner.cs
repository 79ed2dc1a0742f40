namespace Vantor.UI.Main;

/// <summary>
/// A corner of the main screen that keeps to itself, most often a feature's, in whose folder it lies. It sets itself up in
/// <see cref="Component.Created"/>, hears the bus, and ends with the screen. These steps are called as the screen's own: Init..., RegisterSysMsg_...
/// </summary>
public abstract class MainCorner : Component
{
    protected ControlIndex Controls => GetComponent<ControlIndex>()!;
}

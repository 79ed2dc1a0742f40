namespace Vantor.UI.Main;

/// <summary>
/// A corner of the main screen that keeps to itself. It sets itself up in <see cref="Component.Created"/>, hears the bus, and ends with
/// the screen.
/// </summary>
public abstract class MainCorner : Component
{
    protected ControlIndex Controls => GetComponent<ControlIndex>()!;
}

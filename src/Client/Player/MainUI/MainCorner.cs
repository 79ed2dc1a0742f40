namespace Vantor.UI.Main;

/// <summary>
/// Base class for an independent part of the main screen. Derived classes prepare their buttons and subscribe to messages in
/// <see cref="Component.Created"/>.
/// </summary>
public abstract class MainCorner : Component
{
    protected ControlIndex Controls => GetComponent<ControlIndex>()!;
}

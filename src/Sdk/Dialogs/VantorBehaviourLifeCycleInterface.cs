namespace Vantor.SDK;

/// <summary>Callbacks for the opening and closing of one of the SDK's own screens.</summary>
public interface VantorBehaviourLifeCycleInterface
{
    /// <summary>Called before the screen is created.</summary>
    void OnPrepared();

    void OnShow();

    /// <summary>Called when the screen has disappeared.</summary>
    void OnDismiss();
}

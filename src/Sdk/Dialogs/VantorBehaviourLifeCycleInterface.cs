namespace Vantor.SDK;

/// <summary>Whoever has to know when one of the SDK's own screens comes and goes.</summary>
public interface VantorBehaviourLifeCycleInterface
{
    /// <summary>It will be there in a moment.</summary>
    void OnPrepared();

    void OnShow();

    /// <summary>Nothing of it can be seen any more.</summary>
    void OnDismiss();
}

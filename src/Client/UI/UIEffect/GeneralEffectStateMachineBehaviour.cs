namespace Vantor.UI.UIEffect;

/// <summary>Reports when an effect's animator leaves the state with this behaviour. For effects that have several states before their end.</summary>
public sealed class GeneralEffectStateMachineBehaviour : StateBehaviour
{
    /// <summary>Called when the animator leaves the state.</summary>
    public EffectPlayOver? OnEffectPlayOver { get; set; }

    /// <summary>Reports that the animator has left the state, unless the animator was switched off and therefore has no state.</summary>
    public override void Left(Animator animator)
    {
        if (animator.State.Name != null)
        {
            OnEffectPlayOver?.Invoke();
        }
    }
}

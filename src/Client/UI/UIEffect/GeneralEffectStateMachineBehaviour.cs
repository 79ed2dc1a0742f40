namespace Vantor.UI.UIEffect;

/// <summary>Reports when an effect's animator leaves the state with this behaviour. For effects that have several states before their end.</summary>
public sealed class GeneralEffectStateMachineBehaviour : StateBehaviour
{
    /// <summary>Called when the animator leaves the state.</summary>
    public EffectPlayOver? OnEffectPlayOver { get; set; }

    /// <summary>Reports the end, unless the animator was switched off: then it has no state afterwards.</summary>
    public override void Left(Animator animator)
    {
        if (animator.State.Name != null)
        {
            OnEffectPlayOver?.Invoke();
        }
    }
}

namespace Vantor.UI.UIEffect;

/// <summary>
/// On a state of an effect's animator: tells when the animator goes on from there. For effects whose end isn't that of the state in which they
/// begin.
/// </summary>
public sealed class GeneralEffectStateMachineBehaviour : StateBehaviour
{
    public EffectPlayOver? OnEffectPlayOver { get; set; }

    /// <summary>An animator that is switched off has no state afterwards.</summary>
    public override void Left(Animator animator)
    {
        if (animator.State.Name != null)
        {
            OnEffectPlayOver?.Invoke();
        }
    }
}

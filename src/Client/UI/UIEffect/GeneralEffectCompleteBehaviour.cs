namespace Vantor.UI.UIEffect;

/// <summary>Reports the end of the animator's current state, then disables itself.</summary>
internal sealed class GeneralEffectCompleteBehaviour : Component
{
    private Animator anim = null!;

    /// <summary>Whether the animator is in a state whose end hasn't been reported yet.</summary>
    private bool doCallback;

    /// <summary>Called when a state has ended.</summary>
    public EffectPlayOver? OnEffectPlayOver { get; set; }

    protected override void Started() => anim = GetComponent<Animator>()!;

    protected override void LateFrame()
    {
        var time = anim.State.NormalizedTime;
        doCallback |= time < 1;
        if (doCallback && time > 1)
        {
            doCallback = false;
            Enabled = false;
            OnEffectPlayOver?.Invoke();
        }
    }
}

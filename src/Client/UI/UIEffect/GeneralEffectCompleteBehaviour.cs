namespace Vantor.UI.UIEffect;

/// <summary>Beside an animator: tells when its state has run to the end, then switches itself off. Switched on again, it waits for the next one.</summary>
internal sealed class GeneralEffectCompleteBehaviour : Component
{
    private Animator anim = null!;

    /// <summary>A state has been seen on its way, so its end is news.</summary>
    private bool doCallback;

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

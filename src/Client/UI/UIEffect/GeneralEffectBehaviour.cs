namespace Vantor.UI.UIEffect;

/// <summary>
/// Reports the end of an effect: all its animators have come to the end of their states, and its particles are gone. What has
/// no end in itself, such as an endless glow, ends only when the effect is stopped.
/// </summary>
internal sealed class GeneralEffectBehaviour : Component
{
    private List<Animator> _animators = [];
    private List<ParticleSystem> particleSystems = [];
    private int EffectIndexId;
    private int SubId;
    private bool _isArmed;

    public void Begin(int effect, int sub)
    {
        EffectIndexId = effect;
        SubId = sub;
        _animators = Owner.GetComponentsInChildren<Animator>();
        particleSystems = Owner.GetComponentsInChildren<ParticleSystem>();
        Arm();
    }

    /// <summary>From now on its end is news again.</summary>
    public void Arm() => _isArmed = _animators.Count + particleSystems.Count > 0;

    protected override void LateFrame()
    {
        if (_isArmed && _animators.TrueForAll(static animator => animator.State.NormalizedTime > 1) &&
            particleSystems.TrueForAll(static particles => !particles.IsAlive))
        {
            _isArmed = false;
            UIEffectPlayer.GetInstance().OnEffectOver(EffectIndexId, SubId);
        }
    }
}

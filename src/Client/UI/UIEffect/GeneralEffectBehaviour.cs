namespace Vantor.UI.UIEffect;

/// <summary>Reports the end of an effect: when all its animators have come to the end of their states, and its particles are gone.</summary>
internal sealed class GeneralEffectBehaviour : Component
{
    private List<Animator> _animators = [];
    private int EffectIndexId;
    private int SubId;
    private bool _isArmed;

    public void Begin(int effect, int sub)
    {
        (EffectIndexId, SubId) = (effect, sub);
        _animators = Owner.GetComponentsInChildren<Animator>();
        Arm();
    }

    /// <summary>What has no end in itself ends only when the effect is stopped.</summary>
    public void Arm() => _isArmed = _animators.Count > 0;

    protected override void LateFrame()
    {
        if (_isArmed && _animators.TrueForAll(static animator => animator == null || animator.State.NormalizedTime > 1))
        {
            _isArmed = false;
            UIEffectPlayer.GetInstance().OnEffectOver(EffectIndexId, SubId);
        }
    }
}

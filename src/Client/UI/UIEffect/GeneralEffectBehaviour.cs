namespace Vantor.UI.UIEffect;

/// <summary>
/// Reports the end of an effect, when all its animators are done and its particles gone. An endless effect, such as a glow,
/// ends only when it is stopped.
/// </summary>
internal sealed class GeneralEffectBehaviour : Component
{
    private List<ParticleSystem> particleSystems = [];
    private bool ParticleSystemsStopped = true;

    /// <summary>The number that <see cref="UIEffectPlayer"/> has given to this run of the effect.</summary>
    public int EffectIndexId { get; set; }

    /// <summary>The number that <see cref="UIEffectPlayer"/> has given to this object.</summary>
    public int SubId { get; set; }

    /// <summary>The number of parts that are still running.</summary>
    public int ChildrenCount { get; set; }

    /// <summary>Called when an animator is done, or when all particles are gone.</summary>
    public void OnChildrenPlayOver()
    {
        if (--ChildrenCount <= 0)
        {
            UIEffectPlayer.GetInstance().OnEffectOver(EffectIndexId, SubId);
        }
    }

    protected override void Started()
    {
        particleSystems = Owner.GetComponentsInChildren<ParticleSystem>();
        if (particleSystems.Count > 0)
        {
            ChildrenCount++;
            ParticleSystemsStopped = false;
        }
    }

    protected override void LateFrame()
    {
        if (!ParticleSystemsStopped && particleSystems.TrueForAll(static particles => !particles.IsAlive))
        {
            ParticleSystemsStopped = true;
            OnChildrenPlayOver();
        }
    }
}

namespace Vantor.UI.UIEffect;

/// <summary>
/// Reports when an object of an effect is done: its animators have ended, and its particles are gone. An endless effect, such as a glow, ends only when it
/// is stopped.
/// </summary>
internal sealed class GeneralEffectBehaviour : Component
{
    private List<ParticleSystem> particleSystems = [];
    private bool ParticleSystemsStopped = true;

    /// <summary>The running id of the effect, by which the <see cref="UIEffectPlayer"/> finds it.</summary>
    public int EffectIndexId { get; set; }

    /// <summary>Id of this object. An effect creates an object for each of its steps.</summary>
    public int SubId { get; set; }

    /// <summary>The number of parts that are still running. Each animator is a part, and all particles together are one.</summary>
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

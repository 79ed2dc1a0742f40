namespace Vantor.UI.UIEffect;

/// <summary>Reports that a flying object of an effect has arrived.</summary>
internal sealed class DoTweenPathEffectBehaviour : Component
{
    /// <summary>The number that <see cref="UIEffectPlayer"/> has given to this run of the effect.</summary>
    public int EffectIndexId { get; set; }

    /// <summary>The number that <see cref="UIEffectPlayer"/> has given to the flying object.</summary>
    public int SubId { get; set; }

    /// <summary>Called when the flying object reaches the end of its path.</summary>
    public void OnPlayCompleted() => UIEffectPlayer.GetInstance().OnEffectOver(EffectIndexId, SubId);
}

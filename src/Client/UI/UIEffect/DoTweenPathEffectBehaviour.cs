namespace Vantor.UI.UIEffect;

/// <summary>Reports that a flying object of an effect has arrived.</summary>
internal sealed class DoTweenPathEffectBehaviour : Component
{
    /// <summary>The running id of the effect, by which the <see cref="UIEffectPlayer"/> finds it.</summary>
    public int EffectIndexId { get; set; }

    /// <summary>Id of the flying object.</summary>
    public int SubId { get; set; }

    /// <summary>Called when the flying object reaches the end of its path.</summary>
    public void OnPlayCompleted() => UIEffectPlayer.GetInstance().OnEffectOver(EffectIndexId, SubId);
}

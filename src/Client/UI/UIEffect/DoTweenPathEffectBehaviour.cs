namespace Vantor.UI.UIEffect;

/// <summary>Reports that a flying effect has arrived. Belongs on the effect's container.</summary>
internal sealed class DoTweenPathEffectBehaviour : Component
{
    public int EffectIndexId { get; set; }

    public int SubId { get; set; }

    public void OnPlayCompleted() => UIEffectPlayer.GetInstance().OnEffectOver(EffectIndexId, SubId);
}

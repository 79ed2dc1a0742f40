namespace Vantor.UI.UIEffect;

/// <summary>Reports that a flying effect has arrived. Belongs on the effect's container.</summary>
internal sealed class DoTweenPathEffectBehaviour : Component
{
    /// <summary>Id of the effect to which the object belongs.</summary>
    public int EffectIndexId { get; set; }

    /// <summary>Id of the object within its effect.</summary>
    public int SubId { get; set; }

    public void OnPlayCompleted() => UIEffectPlayer.GetInstance().OnEffectOver(EffectIndexId, SubId);
}

namespace Vantor.UI.UIEffect;

/// <summary>On the container of something that flies: reports that it has arrived.</summary>
internal sealed class DoTweenPathEffectBehaviour : Component
{
    public int EffectIndexId { get; set; }

    public int SubId { get; set; }

    public void OnPlayCompleted() => UIEffectPlayer.GetInstance().OnEffectOver(EffectIndexId, SubId);
}

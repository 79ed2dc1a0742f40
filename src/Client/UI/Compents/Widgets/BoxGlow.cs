using Vantor.UI.UIAnimation;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Compents;

/// <summary>A box or button that asks to be pressed moves and shines.</summary>
internal sealed class BoxGlow(SceneObject box)
{
    private int EffectRunningId = -1;

    /// <summary>0 for none.</summary>
    private int AnimationId;

    public void Show(bool isOn)
    {
        const int pulse = 77;
        const int glow = 20005;
        if (isOn == AnimationId > 0)
        {
            return;
        }
        if (isOn)
        {
            AnimationId = UIAnimationPlayer.GetInstance().Play(box, pulse, IndexId: 1)?.RunningId ?? 0;
            EffectRunningId = UIEffectPlayer.GetInstance().PlayUIEffect(box, glow);
            return;
        }
        StopAnimateEffect();
    }

    private void StopAnimateEffect()
    {
        UIEffectPlayer.GetInstance().Stop(EffectRunningId);
        UIAnimationPlayer.GetInstance().Stop(AnimationId);
        box.Transform.LocalEulerAngles = default; // wherever the movement was
        AnimationId = 0;
    }
}

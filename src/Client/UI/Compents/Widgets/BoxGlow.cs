using Vantor.UI.UIAnimation;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Compents;

/// <summary>Lets a reward box or a button tremble and shine, to tell the player to click it.</summary>
internal sealed class BoxGlow(SceneObject box)
{
    private int EffectRunningId = -1;

    /// <summary>Running id of the animation, by which it can be stopped; 0 for none.</summary>
    private int AnimationId;

    public void Show(bool isOn)
    {
        const int trembleAnimation = 77;
        const int glowEffect = 20005;
        var isRunning = AnimationId > 0;
        if (isOn == isRunning)
        {
            return;
        }
        if (isOn)
        {
            AnimationId = UIAnimationPlayer.GetInstance().Play(box, trembleAnimation)?.RunningId ?? 0;
            EffectRunningId = UIEffectPlayer.GetInstance().PlayUIEffect(box, glowEffect);
            return;
        }
        StopAnimateEffect();
    }

    private void StopAnimateEffect()
    {
        UIEffectPlayer.GetInstance().Stop(EffectRunningId);
        UIAnimationPlayer.GetInstance().Stop(AnimationId);
        box.Transform.LocalEulerAngles = default; // the animation may have stopped in the middle of a turn
        AnimationId = 0;
    }
}

using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;

namespace Vantor.UI;

/// <summary>Plays an animation on a button whenever it is clicked.</summary>
public sealed class ButtonCtrl : Component
{
    /// <summary>Id in the table of interface animations; -1 for none.</summary>
    public int AnimationId = -1;

    /// <summary>Running id of the last animation, by which it can be stopped; -1 for none.</summary>
    private int RunningId = -1;

    /// <summary>Plays the animation, from the beginning if it is still running.</summary>
    public void OnClick()
    {
        ResetAnimation();
        RunningId = UIAnimationPlayer.GetInstance().Play(Owner, AnimationId)?.RunningId ?? -1;
    }

    /// <summary>Gives a button a click sound and a click animation, unless its skin defines its own. A second call with another sound adds that sound, too.</summary>
    /// <param name="sound">Only <c>Nomal</c> and <c>Selected</c> add a sound.</param>
    internal static void AddClickEffects(Button button, ButtonSoundType sound, ButtonAnimatonType animation)
    {
        var owner = button.Owner;
        var isUsualSound = sound is ButtonSoundType.Nomal or ButtonSoundType.Selected;
        if (isUsualSound && !owner.TryGetComponent<ButtonSoundCtrl>(out _))
        {
            Action play = sound == ButtonSoundType.Selected ? SoundController.singleton.PlayNomalSelectedButton : SoundController.singleton.PlayNomalButton;
            button.Clicked.Remove(play);
            button.Clicked.Add(play);
        }
        if (animation != ButtonAnimatonType.NONE && !owner.TryGetComponent<ButtonCtrl>(out _) && !owner.TryGetComponent<UIAnimationCtrl>(out _) &&
            !owner.TryGetComponent<UIAnimationGroupCtrl>(out _))
        {
            var ctrl = owner.AddComponent<ButtonCtrl>();
            ctrl.AnimationId = (int)animation;
            button.Clicked.Add(ctrl.OnClick);
        }
    }

    /// <summary>Resets the animation, so that the button looks normal when it is shown again.</summary>
    protected override void Deactivated() => ResetAnimation();

    private void ResetAnimation()
    {
        if (RunningId >= 0)
        {
            UIAnimationPlayer.GetInstance().Rewind(RunningId);
            UIAnimationPlayer.GetInstance().Stop(RunningId);
            RunningId = -1;
        }
    }
}

using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;

namespace Vantor.UI;

/// <summary>Lets a button give under the finger: plays an animation on each click.</summary>
public sealed class ButtonCtrl : Component
{
    /// <summary>A number in the table of interface animations.</summary>
    public int AnimationId = -1;

    private int RunningId = -1;

    /// <summary>A quick second click begins the animation anew.</summary>
    public void OnClick()
    {
        Rest();
        RunningId = UIAnimationPlayer.GetInstance().Play(Owner, AnimationId)?.RunningId ?? -1;
    }

    /// <summary>Sound and animation of a button that its skin leaves to the game. Asking again changes nothing.</summary>
    internal static void Equip(Button button, ButtonSoundType sound, ButtonAnimatonType animation)
    {
        var owner = button.Owner;
        if (sound is ButtonSoundType.Nomal or ButtonSoundType.Selected && !owner.TryGetComponent<ButtonSoundCtrl>(out _))
        {
            Action play = sound == ButtonSoundType.Selected ? SoundController.singleton.PlayNomalSelectedButton : SoundController.singleton.PlayNomalButton;
            button.Clicked.Remove(play);
            button.Clicked.Add(play);
        }
        if (animation != ButtonAnimatonType.NONE && !owner.TryGetComponent<ButtonCtrl>(out _) && !owner.TryGetComponent<UIAnimationCtrl>(out _) &&
            !owner.TryGetComponent<UIAnimationGroupCtrl>(out _))
        {
            var made = owner.AddComponent<ButtonCtrl>();
            made.AnimationId = (int)animation;
            button.Clicked.Add(made.OnClick);
        }
    }

    /// <summary>A hidden button comes back as it was before the press.</summary>
    protected override void Deactivated() => Rest();

    private void Rest()
    {
        if (RunningId >= 0)
        {
            UIAnimationPlayer.GetInstance().Rewind(RunningId);
            UIAnimationPlayer.GetInstance().Stop(RunningId);
            RunningId = -1;
        }
    }
}

using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;
using Vantor.UI.UIEffect;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Base class of cards that show a reward from a box.</summary>
public abstract class RewardBox_ItemBase : SkinPart
{
    private const int _appearAnimation = 60;
    private const int _sparksEffect = 20011;
    private const int _sparksSound = 1031;

    public void Show(bool isShow)
    {
        Owner.SetActive(isShow);
        if (isShow)
        {
            Appear();
        }
    }

    /// <summary>Plays the animation with which the card appears.</summary>
    protected virtual void Appear()
    {
        UIAnimationPlayer.GetInstance().Play(Owner, _appearAnimation);
        Shine();
    }

    /// <summary>Plays sparks and a sound.</summary>
    protected void Shine()
    {
        UIEffectPlayer.GetInstance().PlayUIEffect(Owner, _sparksEffect);
        SoundController.singleton.PlaySound(_sparksSound, (SceneObject?)null);
    }
}

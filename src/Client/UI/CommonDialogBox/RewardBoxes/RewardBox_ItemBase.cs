namespace Vantor.UI.CommonDialogBox;

/// <summary>One thing out of a reward box, on a card.</summary>
public abstract class RewardBox_ItemBase : SkinPart
{
    private const int _appearing = 60;

    public void Show(bool isShow)
    {
        Owner.SetActive(isShow);
        if (isShow)
        {
            UIAnimation.UIAnimationPlayer.GetInstance().Play(Owner, _appearing, 1);
        }
    }
}

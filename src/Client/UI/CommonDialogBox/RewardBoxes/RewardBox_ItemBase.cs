namespace Vantor.UI.CommonDialogBox;

/// <summary>One thing out of a reward box, on a card.</summary>
public abstract class RewardBox_ItemBase : Component
{
    private const int _appearing = 60;

    protected ControlIndex Controls => GetComponent<ControlIndex>()!;

    public void Show(bool isShow)
    {
        Owner.SetActive(isShow);
        if (isShow)
        {
            UIAnimation.UIAnimationPlayer.GetInstance().Play(Owner, _appearing, 1);
        }
    }
}

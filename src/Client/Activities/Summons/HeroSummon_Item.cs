using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A cell with a gift for drawing hero cards, and the player's progress towards the gift.</summary>
public sealed class HeroSummon_Item : SkinPart, ISelectableItem
{
    private const int _drawsText = 406003;

    private int index;

    public void InitItem(int position, HeroSummonInfo step)
    {
        var count = HeroSummonSys.GetInstance().Count;
        index = position;
        Controls.Get<Label>("Text_Title").Text = Text(_drawsText, step.PumpCount.ToString());
        Controls.Get<Label>("Text_Index").Text = UITools.GetInstance().TransformRomanNum(position + 1);
        Controls.Get<Label>("Text_Pro").Text = $"{Math.Min(count, step.PumpCount)}/{step.PumpCount}";
        Controls.Get<Image>("Image_Pro").FillAmount = count >= step.PumpCount ? 1 : count / (float)step.PumpCount;
        Controls.Get("Image_Reached").SetActive(count >= step.PumpCount);
        var isClaimed = HeroSummonSys.GetInstance().HasReward(step.List); // List is the number of the step
        RewardCells.ShowAll(Controls.Get("GO_Reward"), step.RewardList, isClaimed);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_High").SetActive(selected);

    public int GetItemId() => index;
}

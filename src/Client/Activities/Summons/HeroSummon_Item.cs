using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A step of draws with its gift, and its part of the road.</summary>
public sealed class HeroSummon_Item : SkinPart, ISelectableItem
{
    private const int _draws = 406003;

    private int index;

    /// <param name="begin">The draws of the step before.</param>
    public void InitItem(int position, HeroSummonInfo step, int begin)
    {
        var count = HeroSummonSys.GetInstance().Count;
        index = position;
        Controls.Get<Label>("Text_Title").Text = Text(_draws, step.PumpCount.ToString());
        Controls.Get<Label>("Text_Index").Text = UITools.GetInstance().TransformRomanNum(position + 1);
        Controls.Get<Label>("Text_Pro").Text = $"{Math.Min(count, step.PumpCount)}/{step.PumpCount}";
        Controls.Get<Image>("Image_Pro").FillAmount = Math.Clamp((count - begin) / (float)(step.PumpCount - begin), 0, 1);
        Controls.Get("Image_Reached").SetActive(count >= step.PumpCount);
        RewardCells.Show(Controls.Get("GO_Reward"), step.RewardList, HeroSummonSys.GetInstance().HasReward(step.List));
    }

    public void SetSelected(bool selected) => Controls.Get("Image_High").SetActive(selected);

    public int GetItemId() => index;
}

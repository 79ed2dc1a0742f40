namespace Vantor.UI.CommonDialogBox;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class RewardInfo
{
    /// <summary>Shows rewards that come from a message of the publisher.</summary>
    /// <param name="isOpen">Whether the rewards are marked as already received.</param>
    /// <param name="isFullCell">Whether the icons are larger than usual.</param>
    public void ShowRewards(
        string Title, string Comment, IEnumerable<GmInterface.ITEM_INFO>? Items, IEnumerable<GmInterface.RESOURCE_INFO>? Resources,
        bool isOpen = false, bool isFullCell = false) =>
        ShowItemList(
            [
                .. (Items ?? []).Select(static item => Reward((int)item.ItemId, item.Count)),
                .. (Resources ?? []).Select(static resource => Reward(-(int)resource.ResType, resource.Count)),
            ],
            Title, Comment, isOpen, isFullCell);

    /// <summary>Shows or hides the light behind the rewards.</summary>
    public void SetEffectVisible(bool v) => Controls.Get("fx_ui_com_reward").SetActive(v);
}

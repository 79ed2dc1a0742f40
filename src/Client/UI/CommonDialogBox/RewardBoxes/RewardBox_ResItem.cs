using ItemMsg;

namespace Vantor.UI.CommonDialogBox;

/// <summary>The card of a resource from a reward box, such as gold or crystal.</summary>
public sealed class RewardBox_ResItem : RewardBox_ItemBase
{
    public void Init(RESOURCE_INFO info)
    {
        var icons = UIResourcesMgr.GetInstance();
        Controls.Get<Image>("Image_Q").Sprite = icons.GetHeroQuality(quality: 1, QualityItemType.Larger);
        Controls.Get<Image>("Image_Res").Sprite = icons.GetResoucesIcon_Small_ById(info.ResourceType);
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(-info.ResourceType, out var name, out _); // resources have negative item ids
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Num").Text = info.Count.ToString();
    }
}

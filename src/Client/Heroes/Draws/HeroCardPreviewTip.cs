namespace Vantor.UI.HeroCard;

/// <summary>The tip with the rewards that the player gets after certain numbers of card draws.</summary>
public sealed class HeroCardPreviewTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.HeroCard.Prefab.HeroCardPreviewTip_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed, but a click beside the tip doesn't reach what is behind it

    public override void OnCreate()
    {
        var line = ABResourcesFolder.GetInstance().UI.HeroCard.Prefab.GO_Reward_prefab;
        for (var reward = 0; reward < SchemeMgr.singleton.GetRaceGiftInfoMgr().GetDrawRewardCount(); reward++)
        {
            ResourcesManager.Instance.Instantiate(line, Controls.Get("Content").Transform)!.AddComponent<RewardPreview>().Show(reward);
        }
    }
}

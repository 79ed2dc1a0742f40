using Vantor.Sys.HeroCard;

namespace Vantor.UI.HeroCard;

/// <summary>All rewards for drawing often.</summary>
public sealed class HeroCardPreviewTip : UIBase_Tips
{
    private const int _draws = 86;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.HeroCard.Prefab.HeroCardPreviewTip_prefab;

    public override void OnCreate()
    {
        var table = SchemeMgr.singleton.GetRaceGiftInfoMgr();
        for (var reward = 0; reward < table.GetDrawRewardCount(); reward++)
        {
            var line = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.HeroCard.Prefab.GO_Reward_prefab, Controls.Get("Content").Transform, false)!;
            var controls = line.Controls();
            var row = table.GetDrawReward(reward)!;
            controls.Get<Label>("Text_Comment").Text = Text(_draws, row.DrawNum.ToString());
            RewardCells.Show(controls.Get("GO_Items"), row.DrawRewardItemList, HeroCardSys.GetInstance().CanNumReward(reward) == DrawRewardStatus.Claimed);
        }
    }
}

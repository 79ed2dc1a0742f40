using AccountMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Mall;

namespace Vantor.UI.Activity;

/// <summary>The panel for buying the premium gifts that the player gets when a hero reaches more stars.</summary>
public sealed class LimitActivity_HeroReward_Buy : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.LimitActivity.HeroReward.Prefab.LimitActivity_HeroReward_Buy_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate() => CloseWith("Btn_Close");

    /// <param name="token">The state of the hero's gifts, which the server calls a token.</param>
    public void Show(ST_HERO_REWARD_TOKEN token)
    {
        var levels = Activity_HeroRewardSys.GiftLevelsOf(token); // each has the gifts for a number of stars
        var reached = levels.FindAll(level => Activity_HeroRewardSys.IsReached(token, level));
        RewardCells.ShowAll(Controls.Get("GO_Reward_All"), SumOf(levels));
        RewardCells.ShowAll(Controls.Get("GO_Reward_Now"), SumOf(reached));
        Controls.Get("GO_Now").SetActive(reached.Count > 0);
        Controls.OnClick("Btn_Buy", () => Buy(token));
    }

    private static IEnumerable<QuestReward> SumOf(List<Activity_HeroRewardLevelInfo> levels) =>
        levels.SelectMany(static level => level.PayReward).GroupBy(static reward => reward.ItemId)
            .Select(static rewards => new QuestReward { ItemId = rewards.Key, Num = rewards.Sum(static reward => reward.Num) });

    private void Buy(ST_HERO_REWARD_TOKEN token)
    {
        if (!Activity_HeroRewardSys.GetInstance().GetHeroRewardData().Exists(current => current.HeroId == token.HeroId))
        {
            Close();
            Toast(SharedTexts.NotAvailable); // the gifts have ended while the panel was open
            return;
        }
        var heroGifts = SchemeMgr.singleton.GetActivity_HeroRewardInfoMgr().GetActivity_HeroRewardInfo(token.HeroId);
        if (heroGifts != null && SchemeMgr.singleton.GetMallInfoMgr().GetMall_HeroReward(heroGifts.MallId) is { } offer)
        {
            Close();
            MallSys.GetInstance().Purchase(offer.pc_id, Text(offer.Desc)); // pc_id is the code of the product in the app store
        }
    }
}

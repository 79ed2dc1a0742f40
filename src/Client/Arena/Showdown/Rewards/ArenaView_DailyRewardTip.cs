using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The panel with the rewards that the player has received for ranks in the showdown, one row per day.</summary>
public sealed class ArenaView_DailyRewardTip : UIBase_Input
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.Arena_DailyRewardTip_prefab;

    public override void OnCreate() => CloseWith("Button_Close");

    /// <summary>Shows rewards for past days that the server has paid directly, without the reward box.</summary>
    public void ShowDailyRewardItem(MSG_RESP_GET_AWARD award) => Show(award.RankData);

    /// <summary>Shows the content of the showdown's reward box, which the player has claimed.</summary>
    public void ShowDailyRewardItem2(MSG_RESP_ARENA_GET_SHOWDOWN_REWARD box) => Show(box.RankData);

    private void Show(IEnumerable<AWARD_RANK_DATA> days)
    {
        var brackets = SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRankInfoList();
        var template = ABResourcesFolder.GetInstance().UI.Arena.DayReward.Prefab.ArenaDailyReward_TipItem_prefab.LoadTemplate();
        foreach (var day in days)
        {
            var rewards = ArenaRankRewards.RewardsOf(brackets[ArenaRankRewards.BracketOf(brackets, (int)day.Ranking)], (int)day.SeasonDay - 1);
            SceneObject.Instantiate(template, Controls.Get("RewardContent").Transform).AddComponent<ArenaDailyReward_TipItem>().InitRewardTipItem(day, rewards);
        }
    }
}

using Vantor.Sys.HeroCard;
using Vantor.Sys.Quest;

namespace Vantor.UI.HeroCard;

/// <content>The part with the rewards for many draws. The next reward is shown on a button.</content>
public sealed partial class HeroCardPumpingPanel
{
    private const int _drawGiftsText = 335008;

    private DrawRewardButton Reward => Controls.Get("Button_Reward").GetOrAddComponent<DrawRewardButton>();

    /// <summary>Shows the first reward that can be claimed, otherwise the first locked one. If all are claimed, shows the first reward.</summary>
    private void UpdateReward()
    {
        var rewards = Enumerable.Range(0, Table.GetDrawRewardCount()).ToLookup(HeroCardSys.GetInstance().CanNumReward);
        Reward.Show(rewards[BoxStatus.Ready].Concat(rewards[BoxStatus.NotEarned]).FirstOrDefault());
    }

    private void OnRewardClick(int reward)
    {
        if (HeroCardSys.GetInstance().CanNumReward(reward) == BoxStatus.Ready)
        {
            HeroCardSys.GetInstance().RequestReward((uint)reward);
            return;
        }
        UIMgr.instance.OpenPanel<HeroCardPreviewTip>();
    }

    private void ShowClaimedReward(int result, uint reward)
    {
        if (result == 0)
        {
            Refresh();
            UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([.. Table.GetDrawReward((int)reward)!.DrawRewardItemList], Text(_drawGiftsText), "");
        }
    }
}

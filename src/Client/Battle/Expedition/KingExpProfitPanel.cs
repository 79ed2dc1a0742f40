using DuplicateMsg;
using Vantor.Sys.KingExpedition;

namespace Vantor.UI.KingExp;

/// <summary>The panel with what the player's heroes have collected on the expedition since the player last claimed it.</summary>
public sealed class KingExpProfitPanel : UIBase_Input
{
    /// <summary>The rewards that the heroes have collected. <c>RewardInfo</c> without <c>Battle</c> is another class, a panel.</summary>
    private readonly List<Battle.RewardInfo> rewardInfoList = [];

    private static KingExpeditionSys Expedition => KingExpeditionSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.KingExp.Prefab.KingExpProfitPanel_prefab;

    public override void OnCreate()
    {
        const int howItWorksText = 300123;
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Confirm", ClaimOrClose);
        Controls.OnClick("Btn_Tip", () => MessagePanelMgr.GetInstance().ShowTip(Text(howItWorksText), Controls.Get("Btn_Tip"), FixWidth: 460, horizontalFit: FitMode.Unconstrained));
        this.Hear<MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD>(SysMessageTypes.SMT_KingExpedtion_Reward, UpdateRewards);
    }

    /// <summary>Shows the income, and what the heroes have collected. Call this right after opening the panel.</summary>
    public void InitProfitPanel()
    {
        const int clearStageFirstText = 300128;
        const int perHourText = 693047;
        // Value1 is gold, Value2 is star dust, the item 134.
        var stage = SchemeMgr.singleton.GetExpStageInfoMgr().GetStageOrPrevious(Expedition.GetCurStage());
        Controls.Get<Label>("Text_R6").Text = Text(SharedTexts.PerMinute, $"{stage?.Exp ?? 0}");
        Controls.Get<Label>("Text_R1").Text = Text(SharedTexts.PerMinute, $"{stage?.Value1 ?? 0}");
        Controls.Get("GO_R1").SetActive(stage == null || stage.Value1 > 0);
        Controls.Get<Label>("Text_I134").Text = Text(perHourText, $"{stage?.Value2 ?? 0}");
        Controls.Get("GO_I134").SetActive(stage == null || stage.Value2 > 0);
        var maxSeconds = stage == null ? 0 : SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo()?.MaxTime ?? 0;
        Controls.Get("Txt_TimeValue").AddComponent<TimeTextCtrl>()
            .ShowTime(Expedition.GetCollectedSeconds(), CountDown: false, isLimit: true, limitTime: maxSeconds, aType: TimeTextType.FullTime_Days);
        ShowRewards();
        if (stage == null)
        {
            Toast(clearStageFirstText);
            return;
        }
        Expedition.RequestKingExpeditionReward(receive: false); // only asks what the heroes have collected
    }

    private void ClaimOrClose()
    {
        if (rewardInfoList.Count > 0)
        {
            Expedition.RequestKingExpeditionReward(receive: true);
            return;
        }
        Close();
    }

    private void UpdateRewards(MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD reply)
    {
        if (!reply.Receive)
        {
            rewardInfoList.Clear();
            // Resources come first, because their ids are negative.
            rewardInfoList.AddRange(RewardCells.ToRewards(reply.ItemData, reply.ResourceData)
                .Select(static reward => new Battle.RewardInfo(reward.ItemId, reward.Num))
                .OrderBy(static reward => reward.rewardId));
            ShowRewards();
            return;
        }
        Close();
        if (reply.ItemData.Count + reply.ResourceData.Count > 0)
        {
            RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
        }
    }

    private void ShowRewards()
    {
        var hasRewards = rewardInfoList.Count > 0;
        RewardCells.Show(Controls.Get("RewardContent"), rewardInfoList.Select(static reward => new QuestReward { ItemId = reward.rewardId, Num = reward.count }));
        Controls.Get("Text_Nothing").SetActive(!hasRewards);
        Controls.Get<Label>("Text_Confirm").Text = Text(hasRewards ? SharedTexts.Claim : SharedTexts.Ok);
    }
}

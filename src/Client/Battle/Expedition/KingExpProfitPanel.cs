using DuplicateMsg;
using Vantor.Sys.KingExpedition;

namespace Vantor.UI.KingExp;

/// <summary>What the player's heroes have collected on the expedition since he last took it.</summary>
public sealed class KingExpProfitPanel : UIBase_Input
{
    private bool _hasRewards;

    private static KingExpeditionSys Expedition => KingExpeditionSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.KingExp.Prefab.KingExpProfitPanel_prefab;

    public override void OnCreate()
    {
        const int clearFirst = 300128;
        const int howItWorks = 300123;
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Confirm", OnConfirm);
        Controls.OnClick("Btn_Tip", () => MessagePanelMgr.GetInstance().ShowTip(Text(howItWorks), Controls.Get("Btn_Tip"), FixWidth: 460, horizontalFit: FitMode.Unconstrained));
        this.Hear<MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD>(SysMessageTypes.SMT_KingExpedtion_Reward, OnReward);
        var stage = SchemeMgr.singleton.GetExpStageInfoMgr().GetWonStage(Expedition.GetCurStage());
        Controls.Get<Label>("Text_R6").Text = Text(SharedTexts.PerMinute, $"{stage?.Exp ?? 0}");
        Controls.Get<Label>("Text_R1").Text = Text(SharedTexts.PerMinute, $"{stage?.Value1 ?? 0}");
        Controls.Get("GO_R1").SetActive(stage == null || stage.Value1 > 0);
        Controls.Get<Label>("Text_I134").Text = Text(SharedTexts.PerHour, $"{stage?.Value2 ?? 0}");
        Controls.Get("GO_I134").SetActive(stage == null || stage.Value2 > 0);
        var most = stage == null ? 0 : SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo()?.MaxTime ?? 0;
        Controls.Get("Txt_TimeValue").AddComponent<TimeTextCtrl>()
            .ShowTime(Expedition.GetCollectedSeconds(), CountDown: false, isLimit: true, limitTime: most, aType: TimeTextType.FullTime_Days);
        Show([]);
        if (stage == null)
        {
            Controls.Get<Label>("Text_Nothing").Text = Text(clearFirst);
            return;
        }
        Expedition.RequestKingExpeditionReward(false);
    }

    private void OnConfirm()
    {
        if (_hasRewards)
        {
            Expedition.RequestKingExpeditionReward(true);
            return;
        }
        Close();
    }

    private void OnReward(MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD reply)
    {
        if (!reply.Receive)
        {
            Show([.. RewardCells.Of(reply.ItemData, reply.ResourceData).OrderBy(static reward => reward.ItemId)]); // resources come first
            return;
        }
        Close();
        if (reply.ItemData.Count + reply.ResourceData.Count > 0)
        {
            RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
        }
    }

    private void Show(QuestReward[] rewards)
    {
        const int ok = 1;
        _hasRewards = rewards.Length > 0;
        RewardCells.Show(Controls.Get("RewardContent"), rewards);
        Controls.Get("Text_Nothing").SetActive(!_hasRewards);
        Controls.Get<Label>("Text_Confirm").Text = Text(_hasRewards ? SharedTexts.Claim : ok);
    }
}

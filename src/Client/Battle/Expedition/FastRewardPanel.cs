using DuplicateMsg;
using Vantor.Sys.KingExpedition;

namespace Vantor.UI.KingExp;

/// <summary>Some hours of the expedition's yield at once: first free, then for gems, dearer each time. Each day begins anew.</summary>
public sealed class FastRewardPanel : UIBase_Input
{
    private int _free;
    private int _paid;

    private static KingExpeditionSys Expedition => KingExpeditionSys.GetInstance();

    /// <summary>Worth so much of the heroes' time.</summary>
    private static int Seconds => SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo()?.TimeValue6 ?? 0;

    private int Price => SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo() is { } common ? common.PayCost + (common.AddCost * (common.DailyPayNum - _paid)) : 0;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.FastRewardPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Receive", OnReceive);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Info, SetFastRewardPanelInfo);
        this.Hear<MSG_RESP_QUICK_HANG>(SysMessageTypes.SMT_KingExpedtion_QuickHangReward, OnReward);
        SetFastRewardPanelInfo();
    }

    private void SetFastRewardPanelInfo()
    {
        const int content = 300263;
        const int left = 300265;
        const int newDay = 300266;
        const int free = 300264;
        const int use = 6;
        _free = Expedition.GetKingExpeditionData()?.DailyFreeNum ?? 0;
        _paid = Expedition.GetKingExpeditionData()?.DailyPayNum ?? 0;
        Controls.Get<Label>("Text_Content").Text = Text(content, (Seconds / 3600).ToString());
        Controls.Get<Label>("Text_Count").Text = Text(left, (_free + _paid).ToString());
        Controls.Get<Label>("Text_Cost").Text = Price.ToString();
        Controls.Get("Text_ResetTime").GetOrAddComponent<TimeTextCtrl>().ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime(), styleTxt: Text(newDay));
        Controls.Get("GO_R2").SetActive(_free < 1);
        Controls.Get<Label>("Text_Free").Text = Text(_free > 0 ? free : use);
        Controls.Get<Button>("Button_Receive").Interactable = _free + _paid > 0;
    }

    private void OnReceive()
    {
        const int pay = 300267;
        if (_free > 0)
        {
            Expedition.RequestKingExpeditionFastReward(true);
            return;
        }
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel(Text(pay, UITools.GetInstance().FormateTime2(Seconds, false)), Price, static (isAgreed, _) =>
        {
            if (isAgreed)
            {
                Expedition.RequestKingExpeditionFastReward(false);
            }
        });
    }

    private void OnReward(MSG_RESP_QUICK_HANG reply)
    {
        Close();
        if (reply.RetCode == 0)
        {
            RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
        }
    }
}

using DuplicateMsg;
using Vantor.Net;
using Vantor.Sys.KingExpedition;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The panel for quick rewards: what the heroes collect in some hours on the expedition.</summary>
public sealed class FastRewardPanel : UIBase_Input
{
    private const ulong oneDayTime = SysMgr.SecondsADay;

    private Label text_Cost = null!;
    private Label text_Count = null!;
    private Label text_ResetTime = null!;
    private Label text_FastRewardContent = null!;
    private Label text_ButtonFastReward = null!;

    /// <summary>The price; hidden while the next quick reward is free.</summary>
    private SceneObject go_R2 = null!;

    /// <summary>Despite the name, the server time in seconds at which the next day begins.</summary>
    private ulong dailyQuestTotalTime;

    /// <summary>Seconds until the end of the day, as last shown.</summary>
    private ulong resetTime = ulong.MaxValue;

    /// <summary>Whether the next quick reward is free.</summary>
    private bool isFree;

    /// <summary>Whether the player has a free or paid quick reward left today.</summary>
    private bool isCanReceiveQuickReward;

    /// <summary>The rules for quick rewards, from the table.</summary>
    private ExpCommonInfo? expCommonInfo;
    private KING_EXPEDITION_INFO? kingExpeditionInfo;

    private static KingExpeditionSys Expedition => KingExpeditionSys.GetInstance();

    /// <summary>A quick reward brings what the heroes collect in this number of seconds.</summary>
    private int Seconds => expCommonInfo?.TimeValue6 ?? 0;

    /// <summary>Price in gems of the next quick reward that isn't free.</summary>
    private int NextPrice
    {
        get
        {
            var paidToday = (expCommonInfo?.DailyPayNum ?? 0) - (kingExpeditionInfo?.DailyPayNum ?? 0); // allowed each day, minus those left today
            return expCommonInfo is { } common ? Prices.Next(common.PayCost, common.AddCost, paidToday) : 0;
        }
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.FastRewardPanel_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Btn_Close", OnButtonFastRewardPanelCloseClick);
        Controls.OnClick("Button_Cancel", OnButtonFastRewardPanelCloseClick);
        Controls.OnClick("Button_Receive", OnButtonReceiveClick);
        text_Cost = Controls.Get<Label>("Text_Cost");
        text_Count = Controls.Get<Label>("Text_Count");
        text_ResetTime = Controls.Get<Label>("Text_ResetTime");
        text_FastRewardContent = Controls.Get<Label>("Text_Content");
        text_ButtonFastReward = Controls.Get<Label>("Text_Free");
        go_R2 = Controls.Get("GO_R2");
        dailyQuestTotalTime = SysMgr.GetInstance().GetNextDayTime();
        this.Hear<MSG_RESP_QUICK_HANG>(SysMessageTypes.SMT_KingExpedtion_QuickHangReward, On_SMT_KingExpedtionQuickHangReward);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Info, On_SMT_KingExpedtion_Info);
    }

    /// <summary>Shows the current state. Has to be called right after the panel was opened.</summary>
    public void SetFastRewardPanelInfo()
    {
        const int collectHoursText = 300263;
        const int freeText = 300264;
        expCommonInfo = SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo();
        kingExpeditionInfo = Expedition.GetKingExpeditionData();
        var (freeLeft, paidLeft) = (kingExpeditionInfo?.DailyFreeNum ?? 0, kingExpeditionInfo?.DailyPayNum ?? 0);
        text_FastRewardContent.Text = Text(collectHoursText, (Seconds / SysMgr.SecondsAnHour).ToString());
        text_Cost.Text = NextPrice.ToString();
        text_Count.Text = Text(SharedTexts.AttemptsLeft, (freeLeft + paidLeft).ToString());
        text_ButtonFastReward.Text = Text(freeLeft > 0 ? freeText : SharedTexts.Use);
        isFree = freeLeft > 0;
        isCanReceiveQuickReward = freeLeft + paidLeft > 0;
        go_R2.SetActive(freeLeft < 1);
        Controls.Get<Button>("Button_Receive").Interactable = isCanReceiveQuickReward;
    }

    protected override void Frame()
    {
        const int resetsInText = 300266;
        var now = SysMgr.GetInstance().ServerTime_Second;
        var endOfDay = dailyQuestTotalTime;
        var secondsLeft = now < endOfDay ? endOfDay - now : 0;
        if (secondsLeft == 0)
        {
            dailyQuestTotalTime += oneDayTime;
        }
        if (secondsLeft != resetTime)
        {
            resetTime = secondsLeft;
            text_ResetTime.Text = Text(resetsInText, UITools.GetInstance().FormateTime(resetTime));
        }
    }

    private void OnButtonFastRewardPanelCloseClick() => Close();

    private void OnButtonReceiveClick()
    {
        const int collectNowText = 300267;
        if (!isCanReceiveQuickReward || NetManager.GetInstance().IsAnswerAwaited) // the player may have paid for quick rewards just now, which haven't arrived yet
        {
            return;
        }
        if (isFree)
        {
            Expedition.RequestKingExpeditionFastReward(isFree: true);
            return;
        }
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel(Text(collectNowText, UITools.GetInstance().FormateTime2(Seconds, isRetainTopTwo: false)), NextPrice, PayReceiveConfirmCallback);
    }

    private void PayReceiveConfirmCallback(bool isConfirmed, bool isToggled)
    {
        if (isConfirmed)
        {
            Expedition.RequestKingExpeditionFastReward(isFree);
        }
    }

    private void On_SMT_KingExpedtion_Info() => SetFastRewardPanelInfo();

    private void On_SMT_KingExpedtionQuickHangReward(MSG_RESP_QUICK_HANG reply)
    {
        Close();
        if (reply.RetCode == 0)
        {
            CommonDialogBox.RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
        }
    }
}

using ActivityMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Guide;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.Tools;
using Vantor.UI.Account;
using Vantor.UI.Activity;
using Vantor.UI.Activity.OperatingActivities;

namespace Vantor.UI.Main;

/// <summary>
/// The ways into the activity centre, which may open by itself after login, and gifts of gems for the survey, for a bound account
/// and for rating the game.
/// </summary>
public sealed partial class MainUI
{
    /// <summary>Seconds between two looks at whether the list of activities is out of date.</summary>
    private const float activityRefreshTime = 10;

    private const int _claim = 20;

    private TimeTextCtrl Text_OnlineReward = null!;
    private float _activityTimer;

    /// <summary>The player's account is tied to another one.</summary>
    private bool HasBind;

    private static GuideSys Guide => GuideSys.GetInstance();

    private static IPlateform Platform => PlateformInterface.GetInstance().GetPlateformInterface();

    private static void OpenActivityCentre(UiActivityType? tab)
    {
        var centre = UIMgr.instance.OpenPanel<ActivityBasePanel>();
        if (tab is { } chosen)
        {
            centre.SetSelectTab(chosen);
        }
    }

    private static void ShowGems(int count) => UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([Gems(count)], Text(_rewardTitle), "");

    private static QuestReward Gems(int count) => new() { ItemId = -(int)ResourceType.RT_Gem, Num = count };

    /// <summary>Tells what there is to gain, before the player goes there.</summary>
    private static void Offer(int text, int gems, string button, MessageInfoWithItemPanel.OKCallback go)
    {
        var offer = UIMgr.instance.OpenPanel<MessageInfoWithItemPanel>();
        offer.Show(Text(text), Gems(gems).ItemId, gems);
        offer.ShowButton(button);
        offer.OnOKCallback += go;
    }

    private void InitActivity()
    {
        ActivitySys.GetInstance().RequestLoadActivityList();
        ActvityNoobRankSys.GetInstance().RequestNoobSummary();
        Text_OnlineReward = Controls.Get("Text_OnlineReward").AddComponent<TimeTextCtrl>();
        Controls.OnClick("Btn_OnlineReward", static () => Post(SysMessageTypes.SMT_OpenFunction, (int)FunctionOpenType.活动中心, (int)UiActivityType.SevenQuest));
        Controls.OnClick("Button_Investigate", OnInvestigateClick);
        Controls.OnClick("Btn_AccountBindReward", OnAccountBindRewardClick);
        RefreshOnlineReward();
        OperatingActivitiesSys.GetInstance().RequestActivities();
    }

    private void RegisterSysMsg_Activity()
    {
        this.Hear(SysMessageTypes.SMT_LoadGame, AutoOpenActivityPanel);
        foreach (var change in (SysMessageTypes[])
        [
            SysMessageTypes.SMT_Activity_FirstCharge, SysMessageTypes.SMT_Activity_GetFirstCharge, SysMessageTypes.SMT_Activity_SevenQuestRefresh,
            SysMessageTypes.SMT_Activity_Operating_Load, SysMessageTypes.SMT_Activity_LoadList, SysMessageTypes.SMT_Activity_LimitHeroReward_Load, SysMessageTypes.SMT_Activity_Stored_Refresh,
        ])
        {
            this.Hear(change, ShowActivities);
        }
        this.Hear(SysMessageTypes.SMT_Guide_LinkReward, On_SMT_Guide_LinkReward);
        this.Hear(SysMessageTypes.SMT_Guide_RatingReward, static (Result, _) =>
        {
            if (Result == 0)
            {
                ShowGems(GlobalInfo.LinkReward2);
            }
        });
        this.Hear(SysMessageTypes.SMT_Guide_BindReward, On_SMT_Guide_BindReward);
        this.Hear(SysMessageTypes.SMT_PLATE_BindStatus_Vantor, On_SMT_PLATE_BindStatus);
        this.Hear(SysMessageTypes.SMT_PLATE_BindStatus_FB, On_SMT_PLATE_BindStatus);
        Platform.RequestBindStatus();
    }

    /// <summary>Only what there is has a button, and only buttons can be folded away.</summary>
    private void ShowActivities()
    {
        Controls.Get("Btn_OnlineReward").SetActive(IsOpen(FunctionOpenType.活动中心) && SevenQuestSys.GetInstance().GetServerQuestStatus() > 0);
        Controls.Get("Btn_LimitActivity").SetActive(IsOpen(FunctionOpenType.限时活动) && OperatingActivitiesPanel.HasActivity);
        Controls.Get("Btn_FirstCharge").SetActive(IsOpen(FunctionOpenType.首充) && ActivitySys.GetInstance().HasFirstRecharge());
        CheckLinkReward();
        var events = Controls.Get("GO_Events").Transform;
        var isAny = Enumerable.Range(0, events.ChildCount).Any(child => events.Child(child).Owner.ActiveSelf);
        events.Owner.SetActive(isAny);
        Controls.Get("Button_GO_Activity").SetActive(isAny || Controls.Get("GO_TrigerGift").ActiveSelf);
    }

    /// <summary>Once a day, for players who have left the training camp behind.</summary>
    private void AutoOpenActivityPanel()
    {
        var expedition = KingExpeditionSys.GetInstance().GetKingExpeditionData();
        if (!Guide.IsFirstGuide() && expedition != null && SchemeMgr.singleton.GetTrainingCampInfoMgr().IsFinishTrainingCamp(expedition.NoviceDuplicateIndex)
            && IsOpen(FunctionOpenType.活动中心) && ActivitySys.GetInstance().OneDayShow.CheckCanShow())
        {
            UIMgr.instance.OpenPanel<ActivityBasePanel>().ShowActivityOverMessage = false;
        }
    }

    private void UpdateActivityTime(float dt)
    {
        const int patience = 3;
        _activityTimer += dt;
        if (_activityTimer <= activityRefreshTime)
        {
            return;
        }
        _activityTimer = 0;
        RefreshOnlineReward();
        var due = ActivitySys.GetInstance().refreshTime;
        if (due != 0 && due + patience < (long)SysMgr.GetInstance().ServerTime_Second)
        {
            ActivitySys.GetInstance().RequestActivityRefresh();
        }
    }

    /// <summary>How long the player has been here, until there is nothing more to be had for it.</summary>
    private void RefreshOnlineReward()
    {
        if (SchemeMgr.singleton.GetActivityInfoMgr().GetOnlineRewardInfoList().Exists(static reward => reward.Time > ActivitySys.OnlineTime))
        {
            Text_OnlineReward.ShowTime(ActivitySys.OnlineTime, CountDown: false);
            return;
        }
        Text_OnlineReward.Stop();
        Controls.Get<Label>("Text_OnlineReward").Text = "MAX";
    }

    /// <summary>First the way to the survey, then its reward.</summary>
    private void CheckLinkReward()
    {
        const int survey = 50;
        const uint opened = 1;
        var flag = Guide.GetLinkFlag();
        Controls.Get("Button_Investigate").SetActive(IsOpen(FunctionOpenType.问卷调查) && VersionManager.Investigate_URL != "" && flag <= opened);
        Controls.Get<Label>("Text_Investigate").Text = Text(flag == 0 ? survey : _claim);
    }

    private void OnInvestigateClick()
    {
        const int answer = 36;
        const int go = 19;
        if (Guide.GetLinkFlag() != 0)
        {
            Guide.RequestLinkReward();
            return;
        }
        Offer(answer, GlobalInfo.LinkReward, Text(go), static () =>
        {
            Guide.RequestLinkReward();
            App.OpenLink(VersionManager.Investigate_URL);
        });
    }

    private void On_SMT_Guide_LinkReward(int Result, object? aData)
    {
        const uint claimed = 3;
        ShowActivities();
        if (Result == 0 && Guide.GetLinkFlag() == claimed)
        {
            ShowGems(GlobalInfo.LinkReward);
        }
    }

    /// <summary>Told by platforms that have accounts; without one there is nothing to be had.</summary>
    /// <param name="Result">1 for a bound account.</param>
    private void On_SMT_PLATE_BindStatus(int Result, object? aData)
    {
        const int link = 685009;
        HasBind |= Result == 1;
        Controls.Get("Btn_AccountBindReward").SetActive(!Guide.CheckAccountBindReward());
        Controls.Get<Label>("Text_AccountBindReward").Text = Text(HasBind ? _claim : link);
        ShowActivities();
    }

    private void OnAccountBindRewardClick()
    {
        const int bind = 92621;
        const int go = 19;
        if (HasBind)
        {
            Guide.RequestBindReward();
            return;
        }
        Offer(bind, GlobalInfo.AccountBindingAward, Text(go), static () => UIMgr.instance.OpenPanel<BindThirdAcountPanel>());
    }

    private void On_SMT_Guide_BindReward(int Result, object? aData)
    {
        if (Guide.CheckAccountBindReward())
        {
            Controls.Get("Btn_AccountBindReward").SetActive(false);
            ShowActivities();
        }
        if (Result == 0)
        {
            ShowGems(GlobalInfo.AccountBindingAward);
        }
    }
}

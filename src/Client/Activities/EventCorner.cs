using Vantor.Sys.Activity;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Guide;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.UI.Activity;
using Vantor.UI.Activity.OperatingActivities;
using Vantor.UI.Guide;

namespace Vantor.UI.Main;

/// <summary>The events' part of the main screen: their buttons and the event centre.</summary>
public sealed class EventCorner : MainCorner
{
    /// <summary>Seconds between two checks whether the list of events is out of date.</summary>
    private const float _secondsBetweenChecks = 10;

    /// <summary>The time since the player's first login, on the button that opens the quests of the first week.</summary>
    private TimeTextCtrl Text_OnlineReward = null!;

    /// <summary>The buttons for tasks that bring gems, such as a survey.</summary>
    private GemGifts _gemGifts = null!;
    private float _secondsSinceCheck;

    /// <summary>Whether the player has just logged in, and the list of events hasn't been loaded yet.</summary>
    private bool _hasJustLoggedIn;

    /// <summary>Shows the buttons of the available events, and the button that folds them away.</summary>
    public void ResizeGO_Activity_Base()
    {
        Controls.Get("Btn_OnlineReward").SetActive(SevenQuestSys.GetInstance().GetServerQuestStatus() > 0); // while the event of the first week runs
        Controls.Get("Btn_LimitActivity").SetActive(IsOpen(Feature.LimitedTimeEvents) && OperatingActivitiesPanel.HasActivity);
        Controls.Get("Btn_FirstCharge").SetActive(IsOpen(Feature.FirstTopUp) && ActivitySys.GetInstance().HasUnclaimedTopUpGifts());
        _gemGifts.CheckLinkReward(); // shows or hides the button of the survey
        var buttons = Controls.Get("GO_Events").Transform;
        var isAnyButtonShown = Enumerable.Range(0, buttons.ChildCount).Any(child => buttons.Child(child).Owner.ActiveSelf);
        buttons.Owner.SetActive(isAnyButtonShown);
        Controls.Get("Button_GO_Activity").SetActive(isAnyButtonShown || Controls.Get("GO_TrigerGift").ActiveSelf);
    }

    protected override void Created()
    {
        InitActivity();
        RegisterSysMsg_Activity();
        RegisterSysMsg_FirstCharge();
    }

    protected override void Destroyed() => SysTimer.GetInstance().RemoveOneSecondTimer(UpdateActivityTime);

    private void InitActivity()
    {
        ActivitySys.GetInstance().RequestLoadActivityList();
        ActvityNoobRankSys.GetInstance().RequestNoobSummary();
        _gemGifts = Owner.AddComponent<GemGifts>();
        _gemGifts.Changed += ResizeGO_Activity_Base;
        Text_OnlineReward = Controls.Get("Text_OnlineReward").AddComponent<TimeTextCtrl>();
        Controls.OnClick("Btn_OnlineReward", static () => Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.EventCentre, (int)UiActivityType.SevenQuest));
        Text_OnlineReward.TimeOverEvent += RefreshOnlineReward;
        RefreshOnlineReward();
        OperatingActivitiesSys.GetInstance().RequestActivities();
        SysTimer.GetInstance().AddOneSecondTimer(UpdateActivityTime);
    }

    private void RegisterSysMsg_Activity()
    {
        this.Hear(SysMessageTypes.SMT_LoadGame, () =>
        {
            _hasJustLoggedIn = true;
            ActivitySys.GetInstance().RequestLoadActivityList();
        });
        this.Hear(SysMessageTypes.SMT_Activity_LoadList, AutoOpenActivityPanel);
        this.Hear(SysMessageTypes.SMT_Activity_Operating_Reload, OperatingActivitiesSys.GetInstance().RequestRefresh); // new events have new rewards
        foreach (var change in (SysMessageTypes[])
        [
            SysMessageTypes.SMT_Activity_SevenQuestRefresh,
            SysMessageTypes.SMT_Activity_Operating_Load,
            SysMessageTypes.SMT_Activity_Operating_Reload,
            SysMessageTypes.SMT_Activity_LoadList,
            SysMessageTypes.SMT_Activity_LimitHeroReward_Load,
            SysMessageTypes.SMT_Activity_Stored_Refresh,
        ])
        {
            this.Hear(change, ResizeGO_Activity_Base);
        }
    }

    private void RegisterSysMsg_FirstCharge()
    {
        this.Hear(SysMessageTypes.SMT_Activity_FirstCharge, ShowFirstCharge);
        this.Hear(SysMessageTypes.SMT_Activity_GetFirstCharge, ShowFirstCharge);
    }

    private static bool IsOpen(FunctionOpenType feature) => PlayerSys.GetInstance().CheckFunctionOpened(feature);

    /// <summary>Updates the buttons after the gifts for the first top-up have changed.</summary>
    private void ShowFirstCharge()
    {
        Log.Info($"ActivitySys.GetInstance().FirstRechargeFlag:{ActivitySys.GetInstance().FirstRechargeFlag}");
        ResizeGO_Activity_Base();
    }

    /// <summary>Opens the event centre at most once after login.</summary>
    private void AutoOpenActivityPanel()
    {
        if (!_hasJustLoggedIn)
        {
            return;
        }
        _hasJustLoggedIn = false;
        var expedition = KingExpeditionSys.GetInstance().GetKingExpeditionData();
        // With a slow server, the player may already be on another screen or map. A guide would end if the event centre covered it for a while.
        var isFree = SceneController.CurView == E_ViewStatus.HOME && !UIMgr.instance.HasPanel(UILayer.Panel) && !UIMgr.instance.PanelOpened<GuidePanel>()
            && !GuideSys.GetInstance().IsFirstGuide();
        var isTrained = expedition != null && SchemeMgr.singleton.GetTrainingCampInfoMgr().IsFinishTrainingCamp(expedition.NoviceDuplicateIndex);
        if (isFree && isTrained && IsOpen(Feature.EventCentre) && ActivitySys.GetInstance().OneDayShow.CheckCanShow())
        {
            var centre = UIMgr.instance.OpenPanel<ActivityBasePanel>();
            centre.ShowActivityOverMessage = false; // without any event, the panel closes silently
            centre.ShowDefaultTab();
        }
    }

    private void UpdateActivityTime(float dt)
    {
        const int graceSeconds = 3; // the server gets this time to change its list, before the client asks for it
        _secondsSinceCheck += dt;
        if (_secondsSinceCheck <= _secondsBetweenChecks)
        {
            return;
        }
        _secondsSinceCheck = 0;
        RefreshOnlineReward();
        ResizeGO_Activity_Base(); // some events begin or end by themselves
        var changeTime = ActivitySys.GetInstance().refreshTime; // when the list of events changes; 0 if no change is known
        if (changeTime != 0 && changeTime + graceSeconds < SysMgr.Now)
        {
            ActivitySys.GetInstance().RequestActivityRefresh();
            ActivitySys.GetInstance().ResetTime();
        }
    }

    /// <summary>Shows the time since the player's first login, or "MAX" once no further reward depends on it.</summary>
    private void RefreshOnlineReward()
    {
        if (SchemeMgr.singleton.GetActivityInfoMgr().GetOnlineRewardInfoList() is [.., var last] && last.Time > ActivitySys.OnlineTime)
        {
            Text_OnlineReward.ShowTime(ActivitySys.OnlineTime, CountDown: false, isLimit: true, limitTime: last.Time);
            return;
        }
        Text_OnlineReward.Stop();
        Controls.Get<Label>("Text_OnlineReward").Text = "MAX";
    }
}

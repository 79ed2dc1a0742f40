using Assets.Scripts.Sys.Arena;
using Vantor.Battle;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.Battle.BattleInlet;

namespace Vantor.UI.Main;

/// <summary>The part of the main screen about battles: the expedition, the season of the Peak Arena, and the protection after a raid.</summary>
public sealed class BattleCorner : MainCorner
{
    /// <summary>Seconds between two updates of the arenas' rankings.</summary>
    private const float _arenaRankSeconds = 1800;

    private TimeTextCtrl _seasonTime = null!;

    /// <summary>The icon that counts down the island's protection after a raid.</summary>
    private MainUI_BuffIcon _protection = null!;
    private Vantor_MobileAds _adverts = null!;

    /// <summary>Ready time of the last reward box that the server was asked to open. Each box is requested only once.</summary>
    private ulong _requestedBoxTime;

    /// <summary>Seconds until the arenas' rankings are updated.</summary>
    private float _LocalArenaRankRefreshTime = _arenaRankSeconds;

    /// <summary>Whether the player has left the Homeland Defence before the battle began. If so, the screen for choosing a battle opens again.</summary>
    private bool _comesFromDefence;

    private static RealTimeArenaSys PeakArena => RealTimeArenaSys.GetInstance();

    private static bool IsPeakArenaOpen => PeakArena.GetPeakArenaData()?.IsOpen == true;

    private static PlayerData Player => PlayerSys.GetInstance().GetPlayerData();

    /// <summary>Whether players can't enter the Peak Arena any more, because its season ends within half an hour. If so, tells the player.</summary>
    public static bool WarnIfSeasonEnds() => IsPeakArenaOpen && ArenaSeason.WarnIfClosing(PeakArena.GetPeakArenaRemainTime());

    protected override void Created()
    {
        InitBattle();
        RegisterSysMsg_Battle();
    }

    protected override void Destroyed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(UpdateBattleOneSecond);
        SysTimer.GetInstance().RemoveOneSecondTimer(CountDownToRankingUpdate);
        _adverts.OnAdCloseEvent -= PlayerSys.GetInstance().OnAdCloseEvent;
    }

    /// <summary>Sets up this part of the main screen, and requests its data.</summary>
    private void InitBattle()
    {
        _seasonTime = Controls.Get("Text_ArenaTime").AddComponent<TimeTextCtrl>();
        _seasonTime.TimeOverEvent += OnTimeTextOverEvent;
        Controls.OnClick("Btn_Battle", OnBtn_BattleClick);
        Controls.OnClick("Btn_NewcomerGuide", OnBtn_NewcomerGuideClick);
        _protection = Controls.Get("GO_Protection").AddComponent<MainUI_BuffIcon>();
        ShowArenaButtonState();
        ShowKingExpedition();
        ShowProtection();
        KingExpeditionSys.GetInstance().RequestKingExpeditionReward(receive: false); // only asks what the heroes have collected
        RewardBarSys.GetInstance().LoadRewardBar();
        SysTimer.GetInstance().AddOneSecondTimer(UpdateBattleOneSecond);
        SysTimer.GetInstance().AddOneSecondTimer(CountDownToRankingUpdate);
        _adverts = AdsManager.GetInstance().GetVantor_MobileAds();
        _adverts.OnAdCloseEvent += PlayerSys.GetInstance().OnAdCloseEvent;
    }

    private void RegisterSysMsg_Battle()
    {
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Info, ShowKingExpedition);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Result, ShowKingExpedition);
        this.Hear(SysMessageTypes.SMT_Arena_DBServerPeakInfoReady, ShowArenaButtonState);
        this.Hear(SysMessageTypes.SMT_Arena_NoticePeakArenaOpen, ShowArenaButtonState);
        this.HearResult(SysMessageTypes.SMT_ADWelfareReturn, ON_SMT_ADWelfareReturn);
        this.Hear(SysMessageTypes.SMT_HomeLandDefenseBack, () => _comesFromDefence = true);
        this.Hear(SysMessageTypes.SMT_CloseBattleInletPanel, () => _comesFromDefence = false);
        this.Hear(SysMessageTypes.SMT_LodingOver, ReopenBattlePanel);
        this.Hear(SysMessageTypes.SMT_LootDefenseTime, ShowProtection);
        this.Hear(SysMessageTypes.SMT_CancelLootDefenseTime, ShowProtection);
    }

    private static void OnBtn_BattleClick() => UIMgr.instance.OpenPanel<BattleInletPanel>().OpenPlunderTab();

    /// <summary>For developers: starts a battle that presents the skills of heroes, or ends the current battle.</summary>
    private static void OnBtn_NewcomerGuideClick()
    {
        var battles = BattleScheduler.singleton;
        Log.Info($"ECombatPhase:{battles.ECombatPhase}");
        if (battles.ECombatPhase == E_CombatPhase.Exit)
        {
            battles.RequestBattle(E_CombatType.HeroShow);
            return;
        }
        battles.FinishBattle(onFinish: null);
    }

    private void ReopenBattlePanel()
    {
        if (_comesFromDefence)
        {
            OnBtn_BattleClick();
        }
    }

    /// <summary>Opens the Sky Arena, and shows there how many points an advert has added to the result of the last battle.</summary>
    /// <param name="Result">Always 0 so far, for success. Another number would mean that the advert brings no reward.</param>
    private static void ON_SMT_ADWelfareReturn(int Result)
    {
        if (Result != 0)
        {
            Toast("(Id=Null)观看视频失败."); // "Watching the video failed"; "Id=Null" means that there is no text in the tables for this
            return;
        }
        if (UIMgr.instance.HasPanel(UILayer.Panel) && UIMgr.instance.GetCurPanel(UILayer.Panel) is not SkyArenaViewPanel)
        {
            return; // the player has opened another screen before a slow server has answered, and may be on the way into a battle
        }
        // The advert has returned the lost points, or doubled the points won. In both cases the player gains this number of points.
        SkyArenaViewPanel.Open(Math.Abs(Player.changePoint), offersAdvert: false);
    }

    /// <summary>Counts down to the next update of the arenas' rankings.</summary>
    private void CountDownToRankingUpdate(float elapsed)
    {
        _LocalArenaRankRefreshTime -= elapsed;
        Player._RankArenaRefreshTime = _LocalArenaRankRefreshTime;
        if (_LocalArenaRankRefreshTime <= 0)
        {
            _LocalArenaRankRefreshTime = _arenaRankSeconds;
        }
    }

    /// <summary>Shows the next stage of the expedition.</summary>
    private void ShowKingExpedition()
    {
        var expedition = KingExpeditionSys.GetInstance();
        var next = expedition.GetCurStage() > 0 ? expedition.GetChallengeStage() : null;
        Controls.Get("GO_Stage").SetActive(next != null);
        Controls.Get<Label>("Text_KingExpedition").Text = next == null ? "" : Text(next.StageName);
    }

    private void OnTimeTextOverEvent()
    {
        Log.Info("The season of the peak arena is over");
        _ShowTime();
    }

    /// <summary>Shows the time left in the season of the Peak Arena, if the arena is open.</summary>
    private void ShowArenaButtonState()
    {
        _seasonTime.Owner.SetActive(IsPeakArenaOpen);
        if (IsPeakArenaOpen)
        {
            _ShowTime();
        }
    }

    /// <summary>Shows the time left in the season. In the last half hour, a text about the results replaces it.</summary>
    private void _ShowTime()
    {
        const int timeOnlyText = 53; // "{0}"
        _seasonTime.ShowTime(
            PeakArena.GetPeakArenaRemainTime(), styleTxt: Text(timeOnlyText), aType: TimeTextType.DayAndHourType, changeText: true, textId: SharedTexts.SeasonResults);
    }

    /// <summary>Asks the server to open a reward box when its time is over, once for each box.</summary>
    private void UpdateBattleOneSecond(float elapsed)
    {
        var boxes = RewardBarSys.GetInstance();
        if (boxes.hasOpeningBox && boxes.rewardRefreshTime <= SysMgr.GetInstance().ServerTime_Second && boxes.rewardRefreshTime != _requestedBoxTime)
        {
            _requestedBoxTime = boxes.rewardRefreshTime;
            boxes.RefreshRewardBar();
        }
    }

    /// <summary>Shows how long the player is protected after a raid.</summary>
    private void ShowProtection()
    {
        var end = Player.BeAttackedTime == 0 ? 0 : Player.BeAttackedTime + GlobalInfo.LootProtectTime;
        var now = SysMgr.GetInstance().ServerTime_Second;
        _protection.InitBuffIcon(GlobalInfo.LootProtectTime, end > now ? end - now : 0);
    }
}

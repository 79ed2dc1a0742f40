using ArenaMsg;
using Assets.Scripts.Sys.Arena;
using Vantor.Sys.Arena;
using Vantor.Sys.Chat;
using Vantor.UI.Account;
using Vantor.UI.Arena.Showdown;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.ChatFriend;
using Vantor.UI.LayoutManager;
using Vantor.UI.Main;
using Vantor.UI.Rank;

namespace Vantor.UI.Arena.Peak;

/// <summary>The peak arena alone, for who comes here from elsewhere than the sky arena.</summary>
public sealed class ArenaPeakViewPanel : UIBase_Panel
{
    /// <summary>The player has been told that the season ends.</summary>
    private bool _isClosing;

    private static ArenaSys Arenas => ArenaSys.GetInstance();

    private static RealTimeArenaSys Season => RealTimeArenaSys.GetInstance();

    /// <summary>Who hasn't climbed that far is told how far it is; and at the end of a season nobody comes in.</summary>
    public static void Open()
    {
        if (RankPanel.AskForPeakArena() && !FightCorner.IsSeasonOver(ArenaSeason.LastHalfHour))
        {
            UIMgr.instance.OpenPanel<ArenaPeakViewPanel>();
        }
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Peak.Prefab.ArenaPeakViewPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_TabBase"));
        CloseWith("Btn_Close");
        Controls.OnClick("Button_BeginMatch", RealTimeMatchingPanel.Search);
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(FunctionOpenType.巅峰对决));
        Controls.OnClick("Button_Reward", static () => UIMgr.instance.OpenPanel<DuanRewardPanel>().InitDuanRewardView());
        Controls.OnClick("Button_Rank", static () => UIMgr.instance.OpenPanel<RankPanel>().SelectArenaTab(RankPanel.Peak));
        Controls.OnClick("Button_Edit", static () => UIMgr.instance.OpenPanel<LayoutManagerList>());
        Controls.OnClick("Button_Chat", static () => ChatFriendUIMgr.instance?.OpenChatPanel(ChannelType.World, 0, "", ""));
        Controls.OnClick("Button_Shop", static () => Post(SysMessageTypes.SMT_OpenFunction, (int)FunctionOpenType.荣耀商店));
        Controls.OnClick("Button_WarReport", static () => UIMgr.instance.OpenPanel<WarReportListPanel>());
        this.Hear(SysMessageTypes.SMT_Arena_MatchFind, (result, seconds) => RealTimeMatchingPanel.Begin(result, (ulong)seconds!));
        this.Hear(SysMessageTypes.SMT_Arena_RefreshUIView, InitView);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, InitView);
        this.Hear(SysMessageTypes.SMT_Peak_Arena_RankDayReward, (_, data) => ShowSeasonEnd((MSG_RESP_GET_AWARD)data!));
        ArenaStage.ShowPlayer(Controls.Get("Image_Stage"));
        InitView();
        Arenas.RequestReward(EM_ARENA_TYPE.EArenaPeak);
    }

    /// <summary>In the last half hour of a season the arena closes.</summary>
    protected override void Frame()
    {
        if (!_isClosing && MaintainPanel.IsDue(this, Season.GetPeakArenaRemainTime()))
        {
            _isClosing = true;
            var notice = UIMgr.instance.OpenPanel<MaintainPanel>();
            notice.ShowInfo(MaintainPanel.PeakArena);
            notice.ClosePanelEvent += () => Close();
        }
    }

    /// <summary>Also when a battle has changed something.</summary>
    private void InitView()
    {
        const int newTier = 320521;
        var points = Arenas.GetPoint(EM_ARENA_TYPE.EArenaPeak);
        var own = ArenaClasses.Get(ArenaClasses.Find(EM_ARENA_TYPE.EArenaPeak, points));
        var step = own.Steps.LastOrDefault(step => step.MinFra <= points) ?? own.Steps[0];
        Controls.Get("Text_LastTime").GetOrAddComponent<TimeTextCtrl>().ShowTime(Season.GetPeakArenaRemainTime(), styleTxt: Text(SharedTexts.SeasonEnds), aType: TimeTextType.DayAndHourType);
        DoublePoints.Show(Controls.Get("Text_Double"));
        Controls.Get<Label>("Text_Duan").Text = own.Name;
        Controls.Get<Label>("Text_Point").Text = $"{Text(SharedTexts.Points)}{Colon}{points}";
        Controls.Get<Image>("Image_Duan").Sprite = own.Badge;
        Controls.Get<Image>("Image_Sub").Sprite = ArenaClasses.GetStepBadge(step.Grade % 100);
        Controls.Get<Image>("Image_Pro").FillAmount = Math.Clamp((points - step.MinFra) / (float)(step.MaxFra - step.MinFra), 0, 1);
        if (Arenas.GetFstGradeUpgradeAwardData() is { ArenaType: EM_ARENA_TYPE.EArenaPeak } promotion)
        {
            Arenas.ClearGradeUpgradeAward();
            UIMgr.instance.OpenPanel<NewSeasonPanel>().ShowSeasonGradeInfo(newTier, promotion.FstRwdGradeId, promotion.Data);
        }
    }

    private static void ShowSeasonEnd(MSG_RESP_GET_AWARD award)
    {
        const int results = 320573;
        if (award.GradeData is [var season, ..])
        {
            UIMgr.instance.OpenPanel<NewSeasonPanel>().ShowSeasonGradeInfo(results, season.BefGradeId, award.ItemData);
        }
    }
}

using GuildMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.WorldMap;
using Vantor.UI.Account;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Guild;

/// <summary>The screen of the guild's hunt: the booked time (a "session"), the competing guilds, and the button to join the hunt.</summary>
public sealed class GuildHuntPanel : UIBase_Panel
{
    /// <summary>Number of monsters whose points are shown.</summary>
    private const int _monsterCount = 3;

    /// <summary>Minimum number of rows in the ranking, including empty ones.</summary>
    private const int _minRows = 3;

    private const int _onlyLeaderOrDeputyCanBookText = 85537;
    private const int _alreadyBookedText = 85538;

    private readonly List<ST_GUILD_HUNT_GUILD_INFO?> _rankList = [];
    private HuntEvenings _evenings = null!;
    private InfiniteScrollView2 _rankingView = null!;
    private TimeTextCtrl _time = null!;

    /// <summary>The player's remaining attacks as last shown, copied from <see cref="GuildHuntingSys.remainAtkCnt"/> with each ranking.</summary>
    private int _remainAtkCnt;

    private static GuildHuntingSys Hunting => GuildHuntingSys.GetInstance();

    private static MSG_RESP_GUILD_HUNT_ACTIVITY_INFO? _curHuntInfo => Hunting.curHuntInfo;

    /// <summary>State of the hunt for the player's guild; ENone if the current hunt (ActivitySeesion) isn't the booked one (Session).</summary>
    private static GUILD_HUNT_STATE_TYPE _state =>
        Hunting.curHuntState == GUILD_HUNT_STATE_TYPE.EHungting && (!HasBooked || !Equals(_curHuntInfo?.ActivitySeesion, _curHuntInfo?.Session))
            ? GUILD_HUNT_STATE_TYPE.ENone
            : Hunting.curHuntState;

    /// <summary>Whether the player can book for the guild, as its leader or a deputy.</summary>
    private static bool _allowBooking => GuildSettingMgr.CheckIsMasterOrDeputy(GuildSys.GetInstance().GuildData?.GuildRank ?? 0);

    /// <summary>Whether booking is open. False until the server has said whether the guild has already booked.</summary>
    private static bool IsBookingOpen => _state == GUILD_HUNT_STATE_TYPE.EBooking && _curHuntInfo?.Session != null;

    private static bool HasBooked => _curHuntInfo?.Session is { Weekday: not 0 };

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Backdrops.Show(Controls.Get("GO_Stage"), "GuildHunt.prefab");
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _evenings = new HuntEvenings(this, Controls.Get<InfiniteScrollView2>("GO_Evenings"), _ => OnBtnBookingClick());
        _rankingView = Controls.Get<InfiniteScrollView2>("Content");
        _rankingView._OnItemShow += (row, index) => row.GetOrAddComponent<GuildHuntRankItem>().Init(index, _rankList[index]);
        RewardCells.Show(Controls.Get("Rewards"), HuntTexts.huntConfigInfo.ShowRewardList.Select(static reward => new QuestReward { ItemId = reward.id, Num = 0 })); // 0 shows no number
        ShowMonsters();
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Rank", Hunting.RequestGuildHuntHistoryScoreRank);
        Controls.OnClick("Btn_Rule", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.GuildHunt));
        Controls.OnClick("Btn_Booking", OnBtnBookingClick);
        Controls.OnClick("Btn_Battle", OnBtnBattleClick);
        Controls.OnClick("Btn_Group", OnBtnGroupClick);
        this.Hear(SysMessageTypes.SMT_GuildHunt_StateChange, RefreshUI);
        this.Hear(SysMessageTypes.SMT_GuildHunt_OnBooking, RefreshUI);
        this.Hear(SysMessageTypes.SMT_GuildHunt_GetHuntInfo, RefreshUI);
        this.Hear<MSG_RESP_GUILD_HUNT_HISTORY_SCORE_RANK>(SysMessageTypes.SMT_GuildHunt_HistoryRank, ShowHistory);
        this.Hear<List<ST_GUILD_HUNT_GUILD_INFO>>(SysMessageTypes.SMT_GuildHunt_Rank, UpdateRanks);
        this.Hear(SysMessageTypes.SMT_GuildHunt_EnterScene, static () => UIMgr.instance.CloseAll());
        this.Hear(SysMessageTypes.SMT_Guild_RemoveMember_Notice, () => Close());
        this.Hear(SysMessageTypes.SMT_Guild_Dissolve, () => Close());
        if (_curHuntInfo == null)
        {
            Hunting.RequestGuildHuntInfo();
        }
        RefreshUI();
    }

    protected override void Activated() => StartRoutine(Hunting.RequestScoresRepeatedly());

    public override void OnReshowed()
    {
        base.OnReshowed();
        if (_rankList.Count > 0)
        {
            ShowRank();
        }
    }

    /// <summary>Whether booking is open or the guild's hunt is running, and the player hasn't seen it on this screen yet.</summary>
    public static bool HasNews() => Hunting.showRedPoint && PlayerSys.GetInstance().HuntingOnlineShowOnce;

    /// <summary>Returns the seconds until the end of a weekly event that begins at this weekday and hour.</summary>
    /// <param name="during">Length of the event in seconds; 0 to get the seconds until this weekday and hour.</param>
    public static long GetLeftTime(int weekday, int hour, int during) =>
        SysMgr.GetInstance().SecondsUntil(UITools.GetInstance().GetNextWeekTime(weekday, during + (hour * SysMgr.SecondsAnHour)));

    private void ShowMonsters()
    {
        foreach (var (index, kind) in HuntTexts.huntConfigInfo.MonsterScoreList.Take(_monsterCount).Index())
        {
            Controls.Get<Label>($"Text_Monster{index + 1}").Text = Text(kind.TextId);
            Controls.Get<Label>($"Text_Score{index + 1}").Text = $"{kind.Score}";
        }
    }

    /// <summary>Updates the screen for the state of the hunt.</summary>
    private void RefreshUI()
    {
        const int huntingGroundText = 85521;
        var isHunting = _state == GUILD_HUNT_STATE_TYPE.EHungting;
        var isBookedForLater = _state == GUILD_HUNT_STATE_TYPE.ENone && HasBooked;
        var level = GuildSys.GetInstance().GuildData?.GuildMsgData?.HuntScenesLv ?? 1;
        Controls.Get<Label>("Text_Lv").Text = $"{Text(huntingGroundText)} {GameStringMgr.GetInstance().GetLv()}{level}";
        Controls.Get("GO_Start").SetActive(isHunting);
        Controls.Get("GO_UnStart").SetActive(!isHunting);
        Controls.Get("Btn_Group").SetActive(isBookedForLater);
        Controls.Get("Btn_Battle").SetActive(isHunting);
        Controls.Get("Btn_Booking").SetActive(!isHunting && !isBookedForLater);
        _evenings.InitUI();
        ShowBooking();
        ShowTips(isHunting);
        ShowTime();
        if (isHunting)
        {
            Hunting.RequestGuildHuntScoreRank();
        }
    }

    private void ShowBooking()
    {
        const int bookText = 85507;
        Controls.Get<Image>("Btn_Booking").SetGrey(HasBooked || !IsBookingOpen || !_allowBooking);
        Controls.Get("Btn_Booking").SetCaption(Text(HasBooked ? _alreadyBookedText : bookText));
    }

    private void ShowTips(bool isHunting)
    {
        var tips = "";
        if (isHunting)
        {
            tips = HuntTexts.DescribeRemainingAttacks(_remainAtkCnt);
        }
        else if (HasBooked)
        {
            tips = Text(SharedTexts.NextHunt, HuntTexts.GetSessionStr(_curHuntInfo!.Session));
        }
        else if (IsBookingOpen)
        {
            tips = Text(_onlyLeaderOrDeputyCanBookText);
        }
        Controls.Get<Label>("Text_Tips").Text = tips;
        Controls.Get("GO_Tips").SetActive(tips != "");
    }

    /// <summary>Shows the time until the hunt or the booking ends, or until the booked hunt begins.</summary>
    private void ShowTime()
    {
        const int startsInText = 85520;
        const int bookingClosesText = 85509;
        var session = _curHuntInfo?.Session;
        var booking = HuntTexts.huntConfigInfo.Bookingtime;
        Controls.Get("GO_Time").SetActive(HasBooked || IsBookingOpen);
        if (IsBookingOpen)
        {
            _time.ShowTime(GetLeftTime(booking.Weekday, booking.EndHour, during: 0), styleTxt: $"{Text(bookingClosesText)}{{0}}");
        }
        else if (_state == GUILD_HUNT_STATE_TYPE.EHungting)
        {
            _time.ShowTime(GetLeftTime(session!.Weekday, session.Hour, HuntTexts.huntConfigInfo.During), styleTxt: Text(SharedTexts.GuildEventEndsIn));
        }
        else if (HasBooked)
        {
            _time.ShowTime(GetLeftTime(session!.Weekday, session.Hour, during: 0), styleTxt: Text(startsInText), aType: TimeTextType.FullTime_Days);
        }
    }

    private void UpdateRanks(int remainingAttacks, List<ST_GUILD_HUNT_GUILD_INFO> list)
    {
        _remainAtkCnt = remainingAttacks;
        _rankList.Clear();
        _rankList.AddRange(list);
        while (_rankList.Count < _minRows)
        {
            _rankList.Add(null);
        }
        ShowRank();
    }

    private void ShowRank()
    {
        if (_state == GUILD_HUNT_STATE_TYPE.EHungting)
        {
            Controls.Get<Label>("Text_Tips").Text = HuntTexts.DescribeRemainingAttacks(_remainAtkCnt);
        }
        _rankingView.Init(_rankList.Count, ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntRankItem_prefab.LoadTemplate(), Refresh: true);
    }

    private static void ShowHistory(MSG_RESP_GUILD_HUNT_HISTORY_SCORE_RANK history)
    {
        const int noResultsText = 339012;
        if (history.GuildList.Count == 0)
        {
            Toast(noResultsText);
            return;
        }
        UIMgr.instance.OpenPanel<GuildHuntHistoryRankTips>().Init([.. history.GuildList.OrderByDescending(static guild => guild.Score).ThenBy(static guild => guild.ScoreTm)]);
    }

    private static void OnBtnBookingClick()
    {
        const int levelTooLowText = 85547;
        if (_state != GUILD_HUNT_STATE_TYPE.EBooking)
        {
            Toast(HuntTexts.BookingIsClosed);
        }
        else if (HasBooked)
        {
            Toast(_alreadyBookedText);
        }
        else if (!_allowBooking)
        {
            Toast(_onlyLeaderOrDeputyCanBookText);
        }
        else if (GuildSys.GetInstance().GuildData?.GuildMsgData?.Level < HuntTexts.huntConfigInfo.GuildLv)
        {
            Toast(Text(levelTooLowText, $"{HuntTexts.huntConfigInfo.GuildLv}"));
        }
        else
        {
            UIMgr.instance.OpenPanel<GuildHuntBookingPanel>();
        }
    }

    private static void OnBtnBattleClick()
    {
        if (Hunting.remainAtkCnt < 1)
        {
            Toast(SharedTexts.NoHuntAttacks);
            return;
        }
        Hunting.RequestEnterScene();
    }

    /// <summary>Shows the guilds that compete in the booked hunt.</summary>
    private static void OnBtnGroupClick()
    {
        if (HasBooked)
        {
            UIMgr.instance.OpenPanel<GuildHuntGroupPanel>().Init(_curHuntInfo!.Session);
        }
    }
}

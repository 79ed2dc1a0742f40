using System.Collections;
using ArenaMsg;
using Assets.Scripts.Sys.Arena;
using Vantor.Controller.Sound;
using Vantor.Sys.Arena;
using Vantor.Sys.Chat;
using Vantor.UI.Account;
using Vantor.UI.Arena.Showdown;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.ChatFriend;
using Vantor.UI.LayoutManager;
using Vantor.UI.Main;
using Vantor.UI.Mall;
using Vantor.UI.Rank;
using Vantor.UI.Shop;

namespace Vantor.UI.Arena.Peak;

/// <summary>The screen of the Peak Arena, on which the player can search for an opponent.</summary>
public sealed class ArenaPeakViewPanel : UIBase_Panel
{
    /// <summary>Promotions to a higher tier of the arena that haven't been shown to the player yet.</summary>
    private readonly List<MSG_PUSH_ARENA_GRADE_UPGRADE> arenaGradeUpgradeTipList = [];
    /// <summary>Results of ended seasons that haven't been shown to the player yet.</summary>
    private readonly List<SeasonRewardData> seasonRewardDataList = [];

    /// <summary>Shows a notice half an hour before the season ends, and closes the screen half a minute later.</summary>
    private SeasonClosing _seasonClosing = null!;

    private static ArenaSys Arenas => ArenaSys.GetInstance();

    private static RealTimeArenaSys PeakArena => RealTimeArenaSys.GetInstance();

    /// <summary>Opens the screen. If the Peak Arena is closed to the player, only shows a message.</summary>
    public static void Open()
    {
        if (RankPanel.CheckPeakArenaOrExplain() && !BattleCorner.WarnIfSeasonEnds())
        {
            UIMgr.instance.OpenPanel<ArenaPeakViewPanel>();
        }
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Peak.Prefab.ArenaPeakViewPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_TabBase"));
        _seasonClosing = new SeasonClosing(this, MaintainPanel.PeakArena);
        CloseWith("Btn_Close");
        Controls.OnClick("Button_BeginMatch", BeginMatch);
        Controls.OnClick("Button_CancelMatch", CancelMatch);
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.PeakArena));
        Controls.OnClick("Button_Reward", static () => UIMgr.instance.OpenPanel<DuanRewardPanel>().InitDuanRewardView());
        Controls.OnClick("Button_Rank", static () => UIMgr.instance.OpenPanel<RankPanel>().SelectArenaTab(RankPanel.Peak));
        Controls.OnClick("Button_Edit", static () => UIMgr.instance.OpenPanel<LayoutManagerList>());
        Controls.OnClick("Button_Chat", static () => ChatFriendUIMgr.instance?.OpenChatPanel(ChannelType.World, userId: 0, name: "", faceId: ""));
        Controls.OnClick("Button_Shop", static () => UIMgr.instance.OpenPanel<MallPanel>().SelectMallTab(MallPanel.Shops, MallPanel_Shop.Arena));
        Controls.OnClick("Button_WarReport", static () => Toast(SharedTexts.ComingSoon));
        this.Hear<ulong>(SysMessageTypes.SMT_Arena_MatchFind, (result, maxSeconds) =>
        {
            ShowSearch();
            RealTimeMatchingPanel.OpenOrShowRefusal(result, maxSeconds, SharedTexts.ArenaIsClosed);
        });
        this.Hear(SysMessageTypes.SMT_Arena_MatchAbandon, ShowSearch);
        this.Hear(SysMessageTypes.SMT_Arena_MatchReady, ShowSearch);
        this.Hear<MSG_PUSH_ARENA_GRADE_UPGRADE>(SysMessageTypes.SMT_Arena_Grade_Upgrade, (result, promotion) =>
        {
            if (result == 0)
            {
                arenaGradeUpgradeTipList.Add(promotion);
            }
        });
        this.Hear(SysMessageTypes.SMT_UI_RewardClosed, ShowGradeUpgradeTip);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshUIView, InitView);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, InitView);
        this.Hear<MSG_RESP_GET_AWARD>(SysMessageTypes.SMT_Peak_Arena_RankDayReward, AddSeasonResult);
        ArenaStage.ShowPlayer(Controls.Get("Image_Stage"));
        ShowSearch();
        InitView();
        StartRoutine(DelayRequestReward(seconds: 0.5f));
    }

    /// <summary>Shows the notice that the season is about to end.</summary>
    protected override void Frame()
    {
        if (_seasonClosing.CheckSeason(PeakArena.GetPeakArenaRemainTime())) // true once, when the notice opens
        {
            Controls.Get<Image>("Button_BeginMatch").SetGrey(true);
        }
    }

    /// <summary>Asks after a moment whether there are rewards for an ended season, so that the arena is visible before the rewards.</summary>
    private static IEnumerator DelayRequestReward(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Arenas.RequestReward(EM_ARENA_TYPE.EArenaPeak);
    }

    private void BeginMatch()
    {
        if (_seasonClosing.isMaintaining)
        {
            Toast(SharedTexts.ArenaIsClosed);
            return;
        }
        RealTimeMatchingPanel.SearchWithSound();
    }

    private static void CancelMatch()
    {
        const int cancelSound = 321;
        SoundController.singleton.PlaySound(cancelSound, source: null);
        RealTimeMatchingPanel.AskToStopSearch();
    }

    /// <summary>Shows the button to begin or cancel the search for an opponent. During the search, the screen can't be closed.</summary>
    private void ShowSearch()
    {
        Controls.Get<Button>("Btn_Close").Interactable = !PeakArena.matchState;
        Controls.Get("Button_BeginMatch").SetActive(!PeakArena.matchState);
        Controls.Get("Button_CancelMatch").SetActive(PeakArena.matchState);
    }

    /// <summary>Updates the screen. Also called after a battle.</summary>
    private void InitView()
    {
        Controls.Get("Text_LastTime").GetOrAddComponent<TimeTextCtrl>().ShowTime(PeakArena.GetPeakArenaRemainTime(), styleTxt: Text(SharedTexts.SeasonEnds), aType: TimeTextType.DayAndHourType);
        DoublePoints.Show(Controls.Get("Text_Double"));
        PeakStanding.Show(Controls);
        if (Arenas.GetFstGradeUpgradeAwardData() is { ArenaType: EM_ARENA_TYPE.EArenaPeak } promotion)
        {
            Arenas.ClearGradeUpgradeAward();
            arenaGradeUpgradeTipList.Add(promotion);
        }
        ShowGradeUpgradeTip();
    }

    /// <summary>Shows the next promotion with its reward, unless the player is still looking at another reward.</summary>
    private void ShowGradeUpgradeTip()
    {
        if (arenaGradeUpgradeTipList is [var promotion, ..] && !UIMgr.instance.PanelOpened<RewardInfo>())
        {
            arenaGradeUpgradeTipList.RemoveAt(0);
            var step = (int)promotion.FstRwdGradeId % 100; // the grade 203, for example, is step 3 of tier 2
            var reached = ArenaTiers.Of(EM_ARENA_TYPE.EArenaPeak, promotion.FstRwdGradeId);
            var name = reached.GetName(step);
            name = name == reached.Name ? $"{name} {step}" : name; // if the text has no place for the step, the step stands behind it
            UIMgr.instance.OpenPanel<RewardInfo>().ShowRewards(Text(SharedTexts.NewTier), name, promotion.Data, Resources: []);
        }
    }

    private void AddSeasonResult(MSG_RESP_GET_AWARD award)
    {
        if (SeasonRewardData.Of(award) is { } season)
        {
            seasonRewardDataList.Add(season);
            StartRoutine(ShowNextSeasonResult());
        }
    }

    /// <summary>Shows the next result of an ended season. If none is left, updates the screen.</summary>
    private IEnumerator ShowNextSeasonResult()
    {
        yield return Wait.Seconds(0.1f);
        if (seasonRewardDataList is not [var season, ..])
        {
            InitView();
            yield break;
        }
        seasonRewardDataList.RemoveAt(0);
        var view = UIMgr.instance.OpenPanel<NewSeasonPanel>();
        view.ShowSeasonGradeInfo(SharedTexts.SeasonResults, season.LastGradeId, season.LastSubId, season.RewardList, EM_ARENA_TYPE.EArenaPeak);
        view.CloseEvent += _ => this.IfThere(static arena => arena.StartRoutine(arena.ShowNextSeasonResult())); // this screen may have been closed in the meantime
    }
}

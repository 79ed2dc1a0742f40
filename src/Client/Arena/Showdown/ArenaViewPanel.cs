using System.Collections;
using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.Sys.Hero;
using Vantor.UI.Account;
using Vantor.UI.Battle;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.Main;
using Vantor.UI.Mall;
using Vantor.UI.Rank;
using Vantor.UI.Shop;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The screen of the showdown: the ten best players of the season, and the player's own rank.</summary>
public sealed partial class ArenaViewPanel : UIBase_Panel
{
    private const int _topTen = 10;
    private const int _enterAnimation = 16;
    private const int _yourRankText = 320549;

    private static readonly string[] _nameplates = ["GO_Top1", "GO_Top2", "GO_Top3"];

    /// <summary>The heroes on the podium.</summary>
    private readonly List<SceneObject> _winners = [];
    private ArenaStage _stage = null!;
    private TimeTextCtrl _time = null!;
    private SceneObject _podium = null!;

    /// <summary>The player's hero beside the podium; null if the hero has no model.</summary>
    private SceneObject? _hero;
    private InfiniteScrollView3 rankingListSV = null!;
    private SceneObject go_RankingItemPfb = null!;
    private List<RANK_BEAN> top10RankList = [];

    /// <summary>The whole ranking, as last loaded.</summary>
    private IReadOnlyList<RANK_BEAN> _ranking = [];

    /// <summary>Shows a notice in the last half hour of the season, and closes the screen half a minute later.</summary>
    private SeasonClosing _seasonClosing = null!;

    private static ArenaSys ArenaSystem => ArenaSys.GetInstance();

    /// <summary>The player's rank, from 1; 0 for none.</summary>
    private static uint curRanking => ArenaSystem.GetShowdownRankData()?.Ranking ?? 0;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.ArenaViewPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        BuildStage();
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += InitView; // only happens if the device has slept: normally, this screen closes before the season ends
        _seasonClosing = new SeasonClosing(this, MaintainPanel.Showdown);
        rankingListSV = Controls.Get<InfiniteScrollView3>("RankingListSV");
        rankingListSV._OnItemShow += RankingListSvOnItemShow;
        rankingListSV._OnGetItem += RankingListSvGetItem;
        go_RankingItemPfb = ABResourcesFolder.GetInstance().UI.Arena.RankingList.Prefab.RankingListPanel_RankingItem_prefab.LoadTemplate();

        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Help", OnButtonHelpClick);
        Controls.OnClick("Button_GetReward", OnBtnDayRewardClick);
        Controls.OnClick("Button_Store", OnBtnStoreClick);
        Controls.OnClick("Button_WarReport", static () => Toast(SharedTexts.ComingSoon));
        Controls.OnClick("Button_More", OnButtonMoreClick);
        Controls.OnClick("Button_Box", () => OpenBox(Controls.Get("Button_Box")));
        Controls.OnClick("GO_Self", ShowWholeRanking);
        Controls.OnClick("Button_Add", static () => UIMgr.instance.OpenPanel<SArenaBuyFightCountPanel>().ShowPanelContent());
        Controls.OnClick("Button_BeginChallenge", OnButtonBeginChallengeClick);

        this.HearResult(SysMessageTypes.SMT_Arena_Match, On_SMT_Arena_MatchCallback);
        this.Hear<MSG_RESP_RANK_WORLD>(SysMessageTypes.SMT_Arena_Rank, On_SMT_Arena_RankCallback);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, UpdateSelfRank);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshUIView, InitView);
        this.Hear(SysMessageTypes.SMT_Arena_Buy, ShowChallengeCount);
        Controls.ShowWhile("GO_BoxFull", static () => ArenaSystem.RewardBoxState == ArenaSys.BoxIsFull);
        this.Hear<MSG_RESP_GET_AWARD>(SysMessageTypes.SMT_Arena_RankDayReward, On_SMT_Arena_RankDayRewardCallback);
        this.Hear<MSG_RESP_ARENA_GET_SHOWDOWN_REWARD>(SysMessageTypes.SMT_Arena_RankDayReward2, static reward =>
            UIMgr.instance.OpenPanel<ArenaView_DailyRewardTip>().ShowDailyRewardItem2(reward));
        InitView();
        StartRoutine(DelayRequestReward(seconds: 0.5f));
    }

    /// <summary>Whether the player has a rank. If not, shows how to get one.</summary>
    internal static bool CheckHasRank()
    {
        if (curRanking == 0)
        {
            Toast(SharedTexts.PlayFirst);
        }
        return curRanking != 0;
    }

    /// <summary>Opens the screen of all rankings, on the tab of the showdown.</summary>
    internal static void OnButtonMoreClick() => UIMgr.instance.OpenPanel<RankPanel>().SelectArenaTab(RankPanel.Showdown);

    private static void OnButtonHelpClick() => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.Showdown);

    /// <summary>Opens the overview of the rewards for each rank and each day of the season.</summary>
    private static void OnBtnDayRewardClick() => UIMgr.instance.OpenPanel<DayRewardPanel>().SelectSelfRank(curRanking);

    private static void OnBtnStoreClick() => UIMgr.instance.OpenPanel<MallPanel>().SelectMallTab(MallPanel.Shops, MallPanel_Shop.Arena);

    /// <summary>Shows the rewards that the player has just received.</summary>
    private static void On_SMT_Arena_RankDayRewardCallback(MSG_RESP_GET_AWARD award)
    {
        if (award.GradeData.Count + award.RankData.Count > 0)
        {
            UIMgr.instance.OpenPanel<ArenaView_DailyRewardTip>().ShowDailyRewardItem(award);
        }
    }

    private void RankingListSvOnItemShow(SceneObject row, int index) => row.GetOrAddComponent<RankingListPanel_RankingItem>().InitItem(index, top10RankList[index]);

    private static ISelectableItem? RankingListSvGetItem(SceneObject row, int index) => row.GetComponent<RankingListPanel_RankingItem>();

    /// <summary>Opens the screen. If the season is about to end, only shows a message.</summary>
    public static void Enter()
    {
        if (!ArenaSeason.WarnIfClosing(ArenaSystem.GetArenaRemainTime()))
        {
            UIMgr.instance.OpenPanel<ArenaViewPanel>();
        }
    }

    protected override void Frame()
    {
        if (_seasonClosing.CheckSeason(ArenaSystem.GetArenaRemainTime())) // true once, when the notice opens
        {
            Controls.Get("Text_Time").SetActive(false);
            Controls.Get<Image>("Button_BeginChallenge").SetGrey(true);
        }
    }

    /// <summary>Asks after a moment whether there are rewards for ended days, so that the arena is visible before the rewards.</summary>
    private static IEnumerator DelayRequestReward(float seconds)
    {
        yield return Wait.Seconds(seconds);
        ArenaSystem.RequestReward(EM_ARENA_TYPE.EArenaShowdown);
    }

    /// <summary>Updates the screen. Also called when the player returns from a battle.</summary>
    private void InitView()
    {
        ArenaSystem.IsClickMatch = false; // the last battle is over, so the player can choose another opponent
        ArenaSystem.RequestRanking(eRankType.ERtWorld, EM_ARENA_TYPE.EArenaShowdown);
        ArenaSystem.RequestRanking(eRankType.ERtSelf, EM_ARENA_TYPE.EArenaShowdown);
        _time.Owner.SetActive(ArenaSystem.GetArenaRemainTime() > ArenaSeason.LastHalfHour);
        _time.ShowTime(ArenaSystem.GetArenaRemainTime(), styleTxt: Text(SharedTexts.SeasonEnds), aType: TimeTextType.DayAndHourType);
        ShowSelf();
        ShowChallengeCount();
        SkinObject.GetComponent<UIAnimationGroupCtrl>()!.Play(_enterAnimation);
    }

    /// <summary>Shows the podium and, beside it, the first hero of the player's formation.</summary>
    private void BuildStage()
    {
        _stage = ArenaStage.Open(Controls.Get("Image_Stage"), new Vector3(3.1f, 9, -33.5f), new Vector3(3.1f, 4.1f, 0));
        _podium = _stage.Add(ABResourcesFolder.GetInstance().arena.Podium_prefab, new Vector3(0, 0, 1.5f));
        var heroId = ArenaSystem.GetShowdownHeroList()?[0] ?? HeroSys.GetInstance().GetHeroList().MaxBy(static hero => hero.Level)?.HeroId ?? 0;
        _hero = _stage.AddHero(heroId, default, yaw: 155);
        ArrangeStage();
        this.HearResize(ArrangeStage);
    }

    /// <summary>Places the hero beside the podium, and the names of the winners over their heads.</summary>
    private void ArrangeStage()
    {
        const float nameplateHeight = 4.1f; // above the step of the podium, over the hero's head
        if (_hero != null)
        {
            _hero.Transform.LocalPosition = _stage.KeepInSight(new Vector3(-5.1f, 0, -5.5f), margin: 1.5f);
        }
        for (var index = 0; index < _nameplates.Length; index++)
        {
            var head = _podium.Transform.LocalPosition + StepOf(index).LocalPosition + new Vector3(0, nameplateHeight, 0);
            _stage.PlaceOver((RectTransform)Controls.Get(_nameplates[index]).Transform, head);
        }
    }

    /// <summary>Returns the step of the podium for a winner, from 0.</summary>
    private Transform StepOf(int index) => _podium.Transform.Find($"Place{index + 1}")!;

    private void ShowSelf()
    {
        Controls.Get<Label>("Text_SelfPoint").Text = UITools.GetInstance().ShowNumber(ArenaSystem.GetShowdownRankData()?.Point ?? 0);
        Controls.Get<Label>("Text_SelfRank").Text = $"{Text(_yourRankText)}{Colon}{curRanking}";
        // Marks the player's row. By design, rank 10 is never marked.
        rankingListSV.SetSelectedItem(curRanking < _topTen ? (int)curRanking - 1 : -1);
    }

    private void UpdateSelfRank()
    {
        const float belowTitleBar = 76; // the title bar is full of buttons
        ShowSelf();
        PointRankChangeTipPanel.ShowIfChanged(InletType.ShowdownArena, belowTitleBar);
        SaveSArenaPointRankToLocal();
    }

    /// <summary>Stores the player's points and rank as seen, so that only later changes are announced.</summary>
    private static void SaveSArenaPointRankToLocal() => PointRankChangeTipPanel.StoreAsSeen(InletType.ShowdownArena);

    private void ShowChallengeCount()
    {
        ChallengeCount.Show(Controls);
        ChallengeCount.ShowBuyButton(Controls);
    }

    private void On_SMT_Arena_RankCallback(int result, MSG_RESP_RANK_WORLD ranking)
    {
        if (result != 0 || ranking.ArenaType != EM_ARENA_TYPE.EArenaShowdown)
        {
            return;
        }
        _ranking = ranking.RankDetail;
        top10RankList = [.. ranking.RankDetail.Take(_topTen)];
        rankingListSV.Init(top10RankList.Count, go_RankingItemPfb);
        Controls.Get("GO_Empty").SetActive(top10RankList.Count == 0);
        ShowWinners();
        ShowSelf();
    }

    /// <summary>Puts the three best players on the podium. Each is shown as the hero in the player's portrait.</summary>
    private void ShowWinners()
    {
        const float heroSize = 1.15f;
        _winners.ForEach(Destroy);
        _winners.Clear();
        for (var index = 0; index < _nameplates.Length; index++)
        {
            var nameplate = Controls.Get(_nameplates[index]);
            var winner = top10RankList.ElementAtOrDefault(index);
            nameplate.SetActive(winner != null);
            if (winner == null)
            {
                continue;
            }
            var hero = SchemeMgr.singleton.GetProfileInfoMgr().GetProfileIconId(winner.FigureID);
            var angle = index switch { 1 => 172, 2 => 188, _ => 180 }; // the heroes at the sides turn a little to the middle
            if (_stage.AddHero(hero, default, angle, heroSize, StepOf(index)) is var model && model != null)
            {
                _winners.Add(model);
                _stage.Cheer(model);
            }
            var controls = nameplate.Controls();
            controls.Get<Label>("Text_Name").Text = Opponents.GetName(winner.Name, winner.UserId);
            controls.Get<Label>("Text_Point").Text = UITools.GetInstance().ShowNumber(winner.Point);
        }
    }

    /// <summary>Opens the panel with the whole ranking of the showdown.</summary>
    private void ShowWholeRanking()
    {
        if (CheckHasRank() && ArenaSystem.GetShowdownRankData() is { } ownRank)
        {
            var list = UIMgr.instance.OpenPanel<RankingListPanel>();
            list.ShowListData(_ranking);
            list.SetSelfRank(ownRank);
        }
    }

    /// <summary>Opens the reward box for the player's rank. If the box is empty, only shows a tip with the rewards for each rank.</summary>
    internal static void OpenBox(SceneObject box)
    {
        if (ArenaSystem.RewardBoxState == ArenaSys.BoxIsFull)
        {
            ArenaSystem.RequestReward(); // without an argument, opens the box
            return;
        }
        var tip = UIMgr.instance.OpenPanel<DailyRewardPanel>();
        tip.SetTipPos(box, pivotX: 0, pivotY: 1, offsetX: 0.8f);
        tip.ShowReward(SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRankInfoList(), FindRewardIndex());
    }

    /// <summary>Returns the index of the row for the player's rank in the table of rank rewards.</summary>
    private static int FindRewardIndex() => ArenaRankRewards.BracketOf(SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRankInfoList(), (int)curRanking);
}

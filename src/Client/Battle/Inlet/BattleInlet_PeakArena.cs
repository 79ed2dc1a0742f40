using ArenaMsg;
using Assets.Scripts.Sys.Arena;
using QuestMsg;
using Vantor.Sys.Arena;
using Vantor.Sys.Quest;
using Vantor.UI.Arena.Peak;
using Vantor.UI.Rank;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The Peak Arena's page in the panel for choosing a battle.</summary>
public sealed class BattleInlet_PeakArena : BattleInletPage
{
    private const int _titleText = 509001;

    /// <summary>Seconds at the end of a season in which no search can begin, because the battle could end in the next season.</summary>
    private const int seasonLast25Min = 1500;

    /// <summary>The boxes for the day's victories. Hidden, because the table of quests has none for this arena yet.</summary>
    private DailyBoxes _boxes = null!;

    public override FunctionOpenType Function => Feature.PeakArena;

    private static RealTimeArenaSys PeakArena => RealTimeArenaSys.GetInstance();

    private static uint OwnRank => ArenaSys.GetInstance().GetPeakRankData()?.Ranking ?? 0;

    public override bool WarnIfSeasonEnds() => ArenaSeason.WarnIfClosing(PeakArena.GetPeakArenaRemainTime());

    public override void Show()
    {
        Panel.SetTitle(_titleText);
        Panel.SetEnterButton(SharedTexts.FindMatch);
        ShowStanding();
        ArenaSys.GetInstance().RequestRanking(eRankType.ERtSelf, EM_ARENA_TYPE.EArenaPeak);
    }

    public override void Enter()
    {
        if (!WarnIfSearching())
        {
            RealTimeMatchingPanel.SearchWithSound(seasonLast25Min);
        }
    }

    protected override void Created()
    {
        _boxes = new DailyBoxes(Controls, QuestSys.GetInstance().GetPeakArenaBoxQuest, RECEIVE_REWARD_TYPE.RrttQuest);
        Controls.OnClick("Button_DuanReward", static () => UIMgr.instance.OpenPanel<DuanRewardPanel>().InitDuanRewardView());
        Controls.OnClick("Button_Rank", OnButtonRankClick);
        Controls.OnClick("Button_Shop", OpenArenaShop);
        Controls.OnClick("Button_TimeTip", static () => UIMgr.instance.OpenPanel<GO_TimeTip>()); // explains the seasons
        Controls.OnClick("Button_Arena", ArenaPeakViewPanel.Open);
        this.Hear<ulong>(SysMessageTypes.SMT_Arena_MatchFind, ShowSearchOrRefusal);
        this.Hear(SysMessageTypes.SMT_Arena_MatchAbandon, UpdateEnterButton);
        this.Hear(SysMessageTypes.SMT_Arena_MatchReady, UpdateEnterButton);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, ShowStanding);
        this.Hear(SysMessageTypes.SMT_Quset_Refresh, ShowStanding);
    }

    private void ShowStanding()
    {
        const int battlesWonText = 506007;
        PeakStanding.Show(Controls);
        DoublePoints.Show(Controls.Get("Text_TipTime"));
        Controls.Get<Label>("Text_Rank").Text = OwnRank == 0 ? Text(SharedTexts.Unranked) : $"{Text(SharedTexts.Rank)}{Colon}{OwnRank}";
        Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>().ShowTime(PeakArena.GetPeakArenaRemainTime(), styleTxt: Text(SharedTexts.SeasonEnds), aType: TimeTextType.DayAndHourType);
        Controls.Get("GO_Boxes").SetActive(QuestSys.GetInstance().GetPeakArenaBoxQuest().Count > 0);
        _boxes.SetRewardBoxState(battlesWonText);
    }

    private static void OnButtonRankClick()
    {
        if (WarnIfSearching())
        {
            return;
        }
        if (OwnRank == 0)
        {
            Toast(SharedTexts.PlayFirst);
            return;
        }
        UIMgr.instance.OpenPanel<RankPanel>().SelectArenaTab(RankPanel.Peak);
    }

    /// <param name="seconds">Maximum duration of the search.</param>
    private void ShowSearchOrRefusal(int result, ulong seconds)
    {
        if (Owner.ActiveInHierarchy) // otherwise the screen above this one shows the search
        {
            UpdateEnterButton();
            RealTimeMatchingPanel.OpenOrShowRefusal(result, seconds, closingSeconds: seasonLast25Min);
        }
    }

    /// <summary>Updates the large button. During a search, it is grey.</summary>
    private void UpdateEnterButton()
    {
        if (Owner.ActiveSelf)
        {
            Panel.SetEnterButton(PeakArena.matchState ? SharedTexts.Searching : SharedTexts.FindMatch, isGrey: PeakArena.matchState);
        }
    }
}

using System.Collections;
using ArenaMsg;
using QuestMsg;
using Vantor.Battle;
using Vantor.Sys.Arena;
using Vantor.Sys.Quest;
using Vantor.UI.Arena.Peak;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.Mail;
using Vantor.UI.Rank;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The page for raids in the panel for choosing a battle.</summary>
public sealed class BattleInlet_Plunder : BattleInletPage
{
    // Names of the values that are stored on the device.
    private const string _timesAskedKey = "PlunderCount";
    private const string _seasonKey = "PlunderCountSeason";

    private DailyBoxes _boxes = null!;

    /// <summary>Seconds until the season ends, as last shown.</summary>
    private int _shownSeconds = int.MinValue;

    public override FunctionOpenType Function => Feature.Raids;

    private static PlunderArenaSys Raids => PlunderArenaSys.GetInstance();

    /// <summary>How often the player has been asked to join this season.</summary>
    private static int TimesAsked
    {
        get
        {
            var settings = UserDataManager.GetInstance();
            return settings.GetGlobleInt(_seasonKey, 0) == SeasonEnd ? settings.GetGlobleInt(_timesAskedKey, 0) : 0;
        }
        set
        {
            UserDataManager.GetInstance().SetGlobleInt(_seasonKey, SeasonEnd);
            UserDataManager.GetInstance().SetGlobleInt(_timesAskedKey, value);
        }
    }

    /// <summary>The end of the season in hours of server time. Rounded, so that a difference of some seconds doesn't count as another season.</summary>
    private static int SeasonEnd => (int)Math.Round(((double)SysMgr.GetInstance().ServerTime_Second + Raids.GetPlunderSeasonRemainTime()) / SysMgr.SecondsAnHour);

    /// <summary>Whether to offer the player to join the season.</summary>
    private static bool CanJoin => Raids.GetPlunderArenaData()?.IsJoinSeason == false;

    public override void Show()
    {
        ShowPlunderView();
        SetRewardBoxState();
        SavePlunderPointRankToLocal();
    }

    /// <summary>Updates the remaining time. When the season is over, the next one begins at once.</summary>
    public override void ShowTime()
    {
        var secondsLeft = Raids.GetPlunderSeasonRemainTime();
        if (secondsLeft == _shownSeconds)
        {
            return;
        }
        _shownSeconds = secondsLeft;
        Controls.Get<Label>("Text_PlunderSeasonTime").Text = Text(SharedTexts.SeasonEnds, UITools.GetInstance().FormateTime6(secondsLeft));
        if (secondsLeft == 0)
        {
            TimesAsked = 0;
            Panel.OpenPlunderTab(); // updates the page for the next season
        }
    }

    public override void Enter()
    {
        if (PlayerSys.GetInstance().CheckFunctionOrExplain(Function)) // the main screen leads here even if raids are locked
        {
            EnterPlunder();
        }
    }

    /// <summary>Starts a raid. If the player is still protected after having been raided, asks first.</summary>
    public static void EnterPlunder()
    {
        const int endsProtectionText = 306109;
        var player = PlayerSys.GetInstance().GetPlayerData();
        // Despite its name, this message closes nothing. It says that the player has chosen raids.
        Post(SysMessageTypes.SMT_CloseBattleInletPanel, 0, InletType.Plunder);
        UIMgr.instance.CloseAll();
        var isProtected = player.BeAttackedTime != 0 && SysMgr.GetInstance().ServerTime_Second < player.BeAttackedTime + GlobalInfo.LootProtectTime;
        if (!isProtected)
        {
            _EnterPlunder();
            return;
        }
        MessagePanelMgr.GetInstance().Ask(Text(endsProtectionText), () =>
        {
            player.BeAttackedTime = 0;
            Post(SysMessageTypes.SMT_CancelLootDefenseTime);
            _EnterPlunder();
        });
    }

    /// <summary>Resets the boxes on a new day.</summary>
    public void RefreshDailyQuest()
    {
        _boxes.Reset();
        SetRewardBoxState();
    }

    protected override void Created()
    {
        _boxes = new DailyBoxes(Controls, QuestSys.GetInstance().GetDailyPlunderQuest, RECEIVE_REWARD_TYPE.RrttDailyPlunder);
        Controls.OnClick("Button_Join", ShowJoinConfirm);
        Controls.OnClick("Button_Time", static () => UIMgr.instance.OpenPanel<GO_TimeTip>());
        Controls.OnClick("Button_PlunderDuanReward", static () => UIMgr.instance.OpenPanel<DuanRewardPanel>().InitDuanRewardView());
        Controls.ShowWhile("Image_ClaimTip", static () => ArenaSys.GetInstance().IsShowGloryRewardTip(EM_ARENA_TYPE.EArenaPlunder)); // while a reward can be claimed
        Controls.OnClick("Button_Rank", OnButtonRankClick);
        Controls.OnClick("Button_WarReport", static () =>
        {
            // Despite its name, this message closes nothing. It says that the player has chosen raids.
            Post(SysMessageTypes.SMT_CloseBattleInletPanel, 0, InletType.Plunder);
            MailListPanel.OpenReports();
        });
        this.HearResult(SysMessageTypes.SMT_Plunder_Season_Join_Result, OnJoined);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, ShowSelfRank);
        this.Hear(SysMessageTypes.SMT_Quset_Refresh, SetRewardBoxState);
        ArenaSys.GetInstance().RequestRanking(eRankType.ERtSelf, EM_ARENA_TYPE.EArenaPlunder);
    }

    /// <summary>Starts a raid without asking.</summary>
    private static void _EnterPlunder() => CloseAllAndRequestBattle(E_CombatType.Plunder);

    private void ShowPlunderView()
    {
        const int titleText = 791048;
        const float delaySeconds = 0.5f;
        Raids.RequestReward(); // asks whether there is a reward for an ended season
        if (TimesAsked == 1 && CanJoin && Raids.GetPlunderSeasonRemainTime() > ArenaSeason.LastHalfHour)
        {
            ShowJoinConfirm(); // players who have clicked "Join", but then declined, are asked once more
        }
        Panel.SetTitle(titleText);
        Panel.SetEnterButton(SharedTexts.Battle);
        PointRankChangeTipPanel.ShowIfChanged(InletType.Plunder);
        ShowDuanInfo();
        Panel.StartRoutine(ShowPlunderGroupUpgradeAwade(delaySeconds));
    }

    private void SetRewardBoxState()
    {
        const int raidsWonText = 506006;
        _boxes.SetRewardBoxState(raidsWonText);
    }

    /// <summary>Stores the player's points and rank as seen, so that only later changes are announced.</summary>
    private static void SavePlunderPointRankToLocal() => PointRankChangeTipPanel.StoreAsSeen(InletType.Plunder);

    /// <summary>Shows the player's tier, and how many points open the Peak Arena.</summary>
    private void ShowDuanInfo()
    {
        const int peakArenaText = 675323;
        var lowestPeakStep = SchemeMgr.singleton.GetArenaInfoMgr().GetPeakArenaClassInfo(ClassId: 0).AreaRewardInfoList[0];
        Controls.Get("Button_Join").SetActive(CanJoin);
        Controls.Get("Text_PeakArena").SetActive(ArenaTiers.Arena == EM_ARENA_TYPE.EArenaPlunder);
        Controls.Get<Label>("Text_PeakArena").Text = Text(peakArenaText, lowestPeakStep.MinFra.ToString());
        if (ArenaSys.GetInstance().GetPlunderRankData() is { } standing)
        {
            var info = SchemeMgr.singleton.GetArenaInfoMgr().GetPlunderArenaClassId((int)standing.Point);
            Controls.Get<Image>("Image_PlunderSub").Sprite = ArenaTiers.GetStepBadge(info.SubId + 1);
            Controls.Get<Image>("Image_PlunderDuan").Sprite = ArenaTiers.GetBadge(info.ClassId);
            Controls.Get<Label>("Text_PlunderDuan").Text = ArenaTiers.Get(info.ClassId).GetName(info.SubId + 1);
        }
    }

    /// <summary>After a pause, shows the reward for a tier that the player has reached for the first time in this season.</summary>
    private static IEnumerator ShowPlunderGroupUpgradeAwade(float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (ArenaSys.GetInstance().GetFstGradeUpgradeAwardData() is { Data.Count: > 0 } promotion)
        {
            var rewards = promotion.Data.Select(static item => new ArenaRewardInfo { ItemId = (int)item.ItemId, ItemNum = (int)item.Count }).ToList();
            var (classId, step) = Math.DivRem((int)promotion.FstRwdGradeId, 100); // 203 is step 3 of tier 2; the panel counts both from 0
            UIMgr.instance.OpenPanel<NewSeasonPanel>()
                .ShowSeasonGradeInfo(SharedTexts.NewTier, gradeId: classId - 1, subId: step - 1, rewards, promotion.ArenaType);
        }
        ArenaSys.GetInstance().ClearGradeUpgradeAward();
    }

    private void ShowSelfRank()
    {
        const int maxLabelledRank = 99; // higher numbers don't fit beside the word "Rank"
        if (ArenaSys.GetInstance().GetPlunderRankData() is not { } standing)
        {
            return;
        }
        Controls.Get<Label>("Text_PlunderPoint").Text = $"{Text(SharedTexts.Points)}{Colon}{standing.Point}";
        Controls.Get<Label>("Text_PlunderRank").Text = standing.Ranking switch
        {
            0 => Text(SharedTexts.Unranked),
            > maxLabelledRank => $"{standing.Ranking}",
            _ => $"{Text(SharedTexts.Rank)}{Colon}{standing.Ranking}",
        };
        ShowDuanInfo();
        if (Owner.ActiveInHierarchy)
        {
            PointRankChangeTipPanel.ShowIfChanged(InletType.Plunder);
        }
    }

    private static void OnButtonRankClick()
    {
        const int winFirstText = 306027;
        if (ArenaSys.GetInstance().GetPlunderRankData() is not { Ranking: > 0 })
        {
            Toast(winFirstText);
            return;
        }
        UIMgr.instance.OpenPanel<RankPanel>().SelectArenaTab(RankPanel.Raids);
    }

    private void ShowJoinConfirm()
    {
        const int joinQuestionText = 306023;
        const int tooLateText = 306029;
        if (!PlayerSys.GetInstance().CheckFunctionOrExplain(Function)) // players who join can also be raided, so raids must be unlocked
        {
            return;
        }
        if (Raids.GetPlunderSeasonRemainTime() <= ArenaSeason.LastHalfHour)
        {
            Toast(tooLateText);
            return;
        }
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(joinQuestionText), (answer, _, _) =>
        {
            TimesAsked++;
            if (answer == ConfirmPanelResult.OK)
            {
                Raids.RequestJoinPlunderSeason();
                return;
            }
            if (this != null) // the panel may have been closed while the question was open
            {
                ShowDuanInfo();
            }
        });
    }

    private void OnJoined(int result)
    {
        const int welcomeText = 306028;
        Toast(result == 0 ? Text(welcomeText) : "(Id=Null)加入掠夺赛季失败"); // "Joining the season of raids failed"; "Id=Null" means that there is no text in the tables for this
        ShowDuanInfo();
    }
}

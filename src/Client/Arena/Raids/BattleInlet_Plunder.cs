using QuestMsg;
using Vantor.Sys.Arena;
using Vantor.Sys.Quest;
using Vantor.UI.Arena.SkyArena;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The player's day and season as a raider: how many raids he has won today, the box for them, his place, and whether he has joined the season.</summary>
public sealed class BattleInlet_Plunder : SkinPart
{
    private const string _count = "PlunderCount";
    private const string _season = "PlunderCountSeason";

    private BoxGlow _glow = null!;

    private static PlunderArenaSys Season => PlunderArenaSys.GetInstance();

    /// <summary>Who has come to the peak arena has another place there. He can still raid for the boxes.</summary>
    private static bool IsRaider => ArenaClasses.Arena == ArenaMsg.EM_ARENA_TYPE.EArenaPlunder;

    private static IEnumerable<QUEST_INFO> Boxes => QuestSys.GetInstance().GetDailyPlunderQuest().OrderBy(static quest => quest.Id);

    /// <summary>The first box that can be opened, or null.</summary>
    private static QUEST_INFO? Ready => Boxes.FirstOrDefault(static quest => quest.Step != 0 && quest.Value >= TargetOf(quest));

    protected override void Created()
    {
        _glow = new BoxGlow(Controls.Get("Image_Box"));
        Controls.OnClick("Button_Reward", OpenBox);
        Controls.OnClick("Button_Join", AskToJoin);
        Controls.OnClick("Button_Time", static () => UIMgr.instance.OpenPanel<GO_TimeTip>());
        this.Hear<MSG_RESP_RECEIVE_REWARD>(SysMessageTypes.SMT_Quest_Reward, On_SMT_Quest_Reward);
        this.Hear(SysMessageTypes.SMT_Quset_Refresh, ShowPlunderView);
        this.Hear(SysMessageTypes.SMT_CrossDay, RefreshDailyQuest);
        this.HearResult(SysMessageTypes.SMT_Plunder_Season_Join_Result, OnJoined);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, OnStanding);
        Season.RequestReward();
        ArenaSys.GetInstance().RequestRanking(ArenaMsg.eRankType.ERtSelf, ArenaMsg.EM_ARENA_TYPE.EArenaPlunder);
        ShowPlunderView();
        if (TimesAsked == 1 && Controls.Get("Button_Join").ActiveSelf && Season.GetPlunderSeasonRemainTime() > ArenaSeason.LastHalfHour)
        {
            AskToJoin(); // who hasn't joined at first is asked once more
        }
    }

    /// <summary>To join this season. The device remembers it.</summary>
    private static int TimesAsked
    {
        get
        {
            var settings = UserDataManager.GetInstance();
            return settings.GetGlobleInt(_season, 0) == SeasonEnd ? settings.GetGlobleInt(_count, 0) : 0;
        }
        set
        {
            UserDataManager.GetInstance().SetGlobleInt(_season, SeasonEnd);
            UserDataManager.GetInstance().SetGlobleInt(_count, value);
        }
    }

    /// <summary>In hours, so that a second more or less makes no other season.</summary>
    private static int SeasonEnd => (int)Math.Round(((double)SysMgr.GetInstance().ServerTime_Second + Season.GetPlunderSeasonRemainTime()) / 3600);

    private static int TargetOf(QUEST_INFO quest) => SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(quest.Id)!.StepInfoList[0].QuestValue6;

    private void ShowPlunderView()
    {
        SetPlunderState();
        SetRewardBoxState();
        ShowDuanInfo();
    }

    /// <summary>How many raids the player has won today.</summary>
    private void SetPlunderState()
    {
        const int won = 506006;
        var next = Boxes.FirstOrDefault(static quest => quest.Step != 0) ?? Boxes.LastOrDefault();
        if (next != null)
        {
            Controls.Get<Label>("Text_WinCount").Text = Text(won, $"{next.Value}/{TargetOf(next)}");
            Controls.Get<Image>("Image_Pro").FillAmount = (float)next.Value / TargetOf(next);
        }
    }

    /// <summary>The box for them.</summary>
    private void SetRewardBoxState()
    {
        var taken = Boxes.Count(static quest => quest.Step == 0);
        var isLast = taken == Boxes.Count();
        Controls.Get<Image>("Image_Box").Sprite = UIResourcesMgr.GetInstance().GetBoxIcon(isLast ? taken : taken + 1, isLast); // later ones are more precious
        Controls.Get("GO_BoxFull").SetActive(Ready != null);
        _glow.Show(Ready != null);
    }

    /// <summary>His place in the season.</summary>
    private void ShowDuanInfo()
    {
        const int rank = 320529;
        const int longest = 99; // that finds room beside the word
        Controls.Get("Button_Join").SetActive(IsRaider && Season.GetPlunderArenaData()?.IsJoinSeason == false);
        var place = ArenaSys.GetInstance().GetPlunderRankData()?.Ranking ?? 0;
        Controls.Get("GO_Place").SetActive(IsRaider);
        Controls.Get<Label>("Text_PlunderRank").Text = place == 0 ? Text(SharedTexts.Unranked) : place > longest ? $"{place}" : $"{Text(rank)}{Colon}{place}";
    }

    /// <summary>On a new day all boxes are to be won again. The server tells the same a moment later.</summary>
    private void RefreshDailyQuest()
    {
        foreach (var quest in Boxes)
        {
            (quest.Step, quest.Value) = (1, 0);
        }
        ShowPlunderView();
    }

    private void OnStanding()
    {
        ShowPlunderView();
        if (IsRaider)
        {
            if (PointRankChangeTipPanel.HasNews(InletType.Plunder))
            {
                UIMgr.instance.OpenPanel<PointRankChangeTipPanel>().ShowTipView(InletType.Plunder);
            }
            SavePlunderPointRankToLocal();
        }
    }

    private static void SavePlunderPointRankToLocal() => PointRankChangeTipPanel.Save(InletType.Plunder);

    /// <summary>Without one that is ready, the player sees what he can win.</summary>
    private static void OpenBox()
    {
        if (Ready is { } box)
        {
            QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttDailyPlunder, box.Id);
            return;
        }
        UIMgr.instance.OpenPanel<BattleInlet_RewardPreview>().InitBoxReward(Boxes);
    }

    /// <summary>The main screen below shows what was in the box.</summary>
    private void On_SMT_Quest_Reward(int result, MSG_RESP_RECEIVE_REWARD reply)
    {
        const int isTaken = 4;
        if (reply.Type == RECEIVE_REWARD_TYPE.RrttDailyPlunder && result == isTaken)
        {
            Toast(SharedTexts.Claimed);
        }
        ShowPlunderView();
    }

    private static void AskToJoin()
    {
        const int ask = 306023;
        const int tooLate = 306029;
        if (Season.GetPlunderSeasonRemainTime() <= ArenaSeason.LastHalfHour)
        {
            Toast(tooLate);
            return;
        }
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(ask), static (answer, _, _) =>
        {
            TimesAsked++;
            if (answer == ConfirmPanelResult.OK)
            {
                Season.RequestJoinPlunderSeason();
            }
        });
    }

    private void OnJoined(int result)
    {
        const int welcome = 306028;
        if (result == 0)
        {
            Toast(welcome);
        }
        else
        {
            MessagePanelMgr.GetInstance().ShowRefusal(result, $"joining the season of raids: {result}");
        }
        ShowPlunderView();
    }
}

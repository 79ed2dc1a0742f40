using QuestMsg;

namespace Vantor.Sys.Quest;

/// <content>The part of the quest system for daily and weekly quests. The quests bring points, which open reward boxes.</content>
public sealed partial class QuestSys
{
    private const ulong _secondsAWeek = 7 * (ulong)SysMgr.SecondsADay;

    // The tables of the boxes have a single entry, number 0.
    public List<QuestDailyReward> DailyBoxes => _QuestInfoMgr.GetQuestDailyInfo(DailyId: 0)?.QuestDailyRewardList ?? [];

    public List<QuestDailyReward> WeeklyBoxes => _QuestInfoMgr.GetQuestWeeklyInfo(DailyId: 0)?.QuestWeeklyRewardList ?? [];

    /// <summary>The player's resources. DailyRank and WeeklyRank are the points from this day's and this week's quests.</summary>
    private static PlayerResource PlayerResources => PlayerSys.GetInstance().GetPlayerResource();

    /// <summary>Returns the state of a daily box, depending on the points that the player has gained today.</summary>
    public BoxStatus CheckDailyRank(QuestDailyReward box) => StatusOf(box, PlayerResources.DailyRank, QuestData?.DailyRankTakeRewardNum ?? 0);

    /// <summary>Returns the state of a weekly box, depending on the points that the player has gained this week.</summary>
    public BoxStatus CheckWeeklyRank(QuestDailyReward box) => StatusOf(box, PlayerResources.WeeklyRank, QuestData?.WeeklyRankTakeRewardNum ?? 0);

    /// <summary>Returns today's quests about raids. Each one is shown as a reward box.</summary>
    public List<QUEST_INFO> GetDailyPlunderQuest() => GetTodaysQuests(Plunder);

    /// <summary>Returns today's quests about the Peak Arena. Each one is shown as a reward box.</summary>
    public List<QUEST_INFO> GetPeakArenaBoxQuest() => GetTodaysQuests(PeakArenaBox);

    /// <summary>Whether the reward of one of today's quests about raids can be claimed.</summary>
    public bool CheckDailyPlunderQuestRedPoint() => GetDailyPlunderQuest().Exists(HasReward);

    /// <summary>Resets the quests when a new day or week begins.</summary>
    public void ResetDailyQuest()
    {
        if (QuestData == null)
        {
            return;
        }
        var now = (ulong)SysMgr.GetInstance().ServerTime_Second + 1; // this is only checked once a second; without the + 1, the reset could be late
        var isNewDay = IsDue(QuestData.DailyQuestResetTime);
        var isNewWeek = IsDue(QuestData.WeeklyQuestResetTime);
        if (isNewDay)
        {
            PlayerResources.DailyRank = 0;
            QuestData.DailyQuestResetTime += (ulong)SysMgr.SecondsADay;
            QuestData.DailyRankTakeRewardNum = 0;
            QuestData.DailyQuestCompleteCount = 0;
            foreach (var type in (int[])[Daily, Plunder, ArenaBox, PeakArenaBox])
            {
                RsetQuest(type);
            }
        }
        if (isNewWeek)
        {
            PlayerResources.WeeklyRank = 0;
            QuestData.WeeklyQuestResetTime += _secondsAWeek;
            QuestData.WeeklyRankTakeRewardNum = 0;
            RsetQuest(Weekly);
        }
        if (isNewDay || isNewWeek)
        {
            DataChanged = true; // QuestNPCList, the steps that can be done at an NPC, is filled anew when it is next read
            Post(SysMessageTypes.SMT_Quset_Refresh, NewDay, 0);
        }

        bool IsDue(ulong time) => time > 0 && now >= time;
    }

    /// <summary>Returns the state of a box. Its Rank is the number of points that it requires.</summary>
    /// <param name="claimedBoxes">A bit mask with the ids of the boxes that the player has claimed.</param>
    private static BoxStatus StatusOf(QuestDailyReward box, uint points, int claimedBoxes)
    {
        if (points < box.Rank)
        {
            return BoxStatus.NotEarned;
        }
        return (claimedBoxes & (1 << box.Id)) != 0 ? BoxStatus.Taken : BoxStatus.Ready;
    }

    private List<QUEST_INFO> GetTodaysQuests(int type)
    {
        ResetDailyQuest(); // a new day may have begun since the last second
        return [.. GetQuests(type)];
    }

    /// <summary>Called every second.</summary>
    private void CheckForNewDay(float elapsed) => ResetDailyQuest();

    /// <summary>Whether a quest's reward can be claimed. Step 0 means that it was claimed.</summary>
    private bool HasReward(QUEST_INFO quest) => quest.Step != 0 && quest.Value == InfoOf(quest).StepInfoList[0].GetTargetValue();

    /// <summary>Resets all quests of a type to their beginning, and adds missing ones that open at the player's level or later.</summary>
    private void RsetQuest(int type)
    {
        foreach (var quest in GetQuests(type))
        {
            quest.Step = 1;
            quest.Value = 0;
        }
        var laterQuests = _QuestInfoMgr.GetQuestListByType(type, (int)PlayerSys.GetInstance().GetPlayerData().Level) ?? [];
        var missing = laterQuests.Where(info => GetQuestData(info.Id) == null).Select(static info => new QUEST_INFO { Id = info.Id, Step = 1 });
        QuestData!.Data.Add(missing.ToList());
    }
}

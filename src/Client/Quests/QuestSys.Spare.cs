using QuestMsg;

namespace Vantor.Sys.Quest;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class QuestSys
{
    /// <summary>Storage for the kingdom orders. Not needed, because <see cref="OrderQuestSys"/> keeps them itself.</summary>
    public MSG_RESP_REWARD_ORDER_INFO? _OrderQuestData { get; set; }

    /// <inheritdoc cref="QuestNPCList"/>
    public IReadOnlyDictionary<int, QusetNPCInfo> GetQuestNPCLis() => QuestNPCList;

    /// <summary>Returns the side quest with the lowest id; null if there is none.</summary>
    public QUEST_INFO? GetSideQuestData() => GetQuests(Side).MinBy(static quest => quest.Id);

    /// <summary>Returns the finished side quest with the lowest id, even if its reward was claimed; null if there is none.</summary>
    public QUEST_INFO? GetFinishedSideQuestData() =>
        GetQuests(Side).Where(quest => GetQuestStatus(quest) is QuestStatus.Reward or QuestStatus.Rewarded).MinBy(static quest => quest.Id);

    /// <summary>Whether the player has enough points for the last daily box. All days have the same boxes, which are entry 0 of the table.</summary>
    public bool IsDailyRankOver() => _QuestInfoMgr.GetMaxQuestDailyInfo(DailyId: 0) is { } last && PlayerResources.DailyRank >= last.Rank;

    /// <summary>Whether the player has enough points for the last weekly box. All weeks have the same boxes, which are entry 0 of the table.</summary>
    public bool IsWeeklyRankOver() => _QuestInfoMgr.GetMaxQuestWeeklyInfo(DailyId: 0) is { } last && PlayerResources.WeeklyRank >= last.Rank;

    /// <summary>Returns the number of daily quests that the player's level allows.</summary>
    public int GetDailyQuestCount() => QuestsForPlayer(Daily).Count();

    /// <summary>Returns the number of weekly quests that the player's level allows.</summary>
    public int GeWeeklyQuestCount() => QuestsForPlayer(Weekly).Count();

    /// <summary>Returns today's quests about the showdown arena. Each one is shown as a reward box.</summary>
    public List<QUEST_INFO> GetDailyArenaBoxQuest() => GetTodaysQuests(ArenaBox);

    /// <summary>Whether the reward of one of the showdown's quests can be claimed.</summary>
    public bool CheckDailyArenaQuestRedPoint() => GetDailyArenaBoxQuest().Exists(HasReward);

    /// <summary>Whether the reward of one of the Peak Arena's quests can be claimed.</summary>
    public bool CheckDailyPeakArenaQuestRedPoint() => GetPeakArenaBoxQuest().Exists(HasReward);

    /// <summary>Returns the quests of a type that the player's level allows.</summary>
    private static IEnumerable<QuestInfo> QuestsForPlayer(int type)
    {
        const int allLevels = -1;
        return (_QuestInfoMgr.GetQuestListByType(type, allLevels) ?? []).Where(static quest => quest.PlayerLv <= PlayerSys.GetInstance().GetPlayerData().Level);
    }
}

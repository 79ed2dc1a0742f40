using QuestMsg;

namespace Vantor.Sys.Quest;

/// <summary>
/// Achievements are quests in groups, and groups make up a type. Each brings points, and points open boxes, the ranks. All is known
/// from <see cref="QuestSys"/> and the tables. Types and ranks count from 0.
/// </summary>
public sealed partial class AchievementSys : Sys_Singleton<AchievementSys>, ISubSys
{
    /// <summary>In place of a type: all of them, and the boxes.</summary>
    public const int All = -1;

    private static AchievementInfoMgr Table => SchemeMgr.singleton.GetAchievementInfoMgr();

    private static QuestSys Quests => QuestSys.GetInstance();

    private static List<AchievementRankInfo> Ranks => Table.GetAchievementRankInfoList()._List;

    public int GetAchievementPoint() => Quests.QuestData?.AchievementPoint ?? 0;

    /// <summary>The points towards the boxes: the same.</summary>
    public int GetAchievementRewardPoint() => GetAchievementPoint();

    public int GetAchievementCount(int AchievementType) => DoneOf(AchievementType).Count();

    /// <summary>Bit n: box n was taken, counting from 1.</summary>
    public int GetGetAchievementRank() => Quests.QuestData?.AchievementRank ?? 0;

    public bool HasGotAchievementRankReward(int RankId) => (GetGetAchievementRank() & (2 << RankId)) > 0;

    /// <summary>A box can be opened.</summary>
    public bool GetPointRewardCount() =>
        Ranks.Where((rank, id) => rank.AchievementRank <= GetAchievementPoint() && !HasGotAchievementRankReward(id)).Any();

    /// <summary>A reward waits.</summary>
    public bool CheckCanReward(int AchievementType) => AchievementType == All
        ? GetPointRewardCount() || Table.GetAchievementInfoList()._List.Exists(HasReward)
        : HasReward(Table.GetAchievementInfo(AchievementType));

    public void RequestAchievementReward(int AchievementQuestId) => Quests.RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, AchievementQuestId);

    public void RequestAchievementRankReward(int RankId) => Quests.RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttAchievement, RankId + 1);

    /// <summary>Tells the screens which type has changed, counting from 1; -1 if the quest was no achievement.</summary>
    public void UpdateAchievementPoint(MSG_RESP_RECEIVE_REWARD aMsg)
    {
        if (aMsg is { RetCode: 0, Type: RECEIVE_REWARD_TYPE.RrttQuest })
        {
            Post(SysMessageTypes.SMT_Achievement_RefreshType, Table.GetAchievementType(aMsg.Value));
        }
    }

    public void RegisterMessageCallback()
    {
    }

    public void Clear()
    {
    }

    private static bool HasReward(AchievementInfo type) => type.AchievementQuestInfoList.Exists(static quest => Quests.CheckQuestFinished(quest.AchievementId));

    private static IEnumerable<AchievementQuestInfo> DoneOf(int type) =>
        Table.GetAchievementInfo(type).AchievementQuestInfoList.Where(static quest => Quests.GetQuestStatus(quest.AchievementId) == QuestStatus.Rewarded);
}

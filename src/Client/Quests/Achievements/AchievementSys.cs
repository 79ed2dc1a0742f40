using QuestMsg;

namespace Vantor.Sys.Quest;

/// <summary>
/// The system for achievements: quests that bring achievement points. The points open reward boxes, called ranks. Ranks and achievement types are numbered
/// from 0.
/// </summary>
public sealed partial class AchievementSys : Sys_Singleton<AchievementSys>, ISubSys
{
    /// <summary>An argument for <see cref="CheckCanReward"/>: all types of achievements, and the reward boxes.</summary>
    public const int All = -1;

    private static AchievementInfoMgr Table => SchemeMgr.singleton.GetAchievementInfoMgr();

    private static QuestSys Quests => QuestSys.GetInstance();

    /// <summary>The reward boxes. The AchievementRank of a box is the number of points that it needs.</summary>
    private static List<AchievementRankInfo> Ranks => Table.GetAchievementRankInfoList()._List;

    public int GetAchievementPoint() => Quests.QuestData?.AchievementPoint ?? 0;

    /// <summary>Returns the points that count towards the reward boxes: all achievement points.</summary>
    public int GetAchievementRewardPoint() => GetAchievementPoint();

    /// <summary>Returns the number of achievements of a type for which the player has claimed the reward.</summary>
    public int GetAchievementCount(int AchievementType) => ClaimedOf(AchievementType).Count();

    /// <summary>Returns a bit mask of the claimed reward boxes. Bit 1 stands for the first box; bit 0 isn't used.</summary>
    public int GetGetAchievementRank() => Quests.QuestData?.AchievementRank ?? 0;

    /// <summary>Whether the player has claimed a reward box. Boxes are counted from 0.</summary>
    public bool HasGotAchievementRankReward(int RankId) => (GetGetAchievementRank() & (2 << RankId)) > 0; // bit 1 stands for box 0

    /// <summary>Whether any of the reward boxes can be opened. Despite its name, the method doesn't return their number.</summary>
    public bool GetPointRewardCount() =>
        Ranks.Where((rank, id) => rank.AchievementRank <= GetAchievementPoint() && !HasGotAchievementRankReward(id)).Any();

    /// <summary>Whether any reward of a type can be claimed. <see cref="All"/> checks all types and the reward boxes.</summary>
    public bool CheckCanReward(int AchievementType) => AchievementType == All
        ? GetPointRewardCount() || Table.GetAchievementInfoList()._List.Exists(HasReward)
        : HasReward(Table.GetAchievementInfo(AchievementType));

    public void RequestAchievementReward(int AchievementQuestId) => Quests.RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, AchievementQuestId);

    /// <summary>Claims a reward box. Boxes are counted from 0.</summary>
    public void RequestAchievementRankReward(int RankId) => Quests.RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttAchievement, RankId + 1);

    /// <summary>Posts the type of the achievement whose reward was claimed, here counted from 1; -1 for a quest that isn't an achievement.</summary>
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

    private static IEnumerable<AchievementQuestInfo> ClaimedOf(int type) =>
        Table.GetAchievementInfo(type).AchievementQuestInfoList.Where(static quest => Quests.GetQuestStatus(quest.AchievementId) == QuestStatus.Rewarded);
}

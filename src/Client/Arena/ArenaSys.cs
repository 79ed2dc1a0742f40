using ArenaMsg;
using Assets.Scripts.Sys.Arena;

namespace Vantor.Sys.Arena;

/// <summary>
/// What the arenas have in common: the class that the player has reached, and the rewards for each step on the way up. A step's grade
/// is its class times 100 plus its place in it; both count from 1.
/// </summary>
public sealed class ArenaSys : Sys_Singleton<ArenaSys>, ISubSys
{
    private MSG_PUSH_ARENA_GRADE_UPGRADE? _GradeUpgradeAwardData;

    private static PlunderArenaSys Raids => PlunderArenaSys.GetInstance();

    private static List<PlunderArenaClassInfo> Classes => SchemeMgr.singleton.GetArenaInfoMgr()._PlunderArenaInfo.aPlunderArenaClassInfoList;

    /// <summary>From 0.</summary>
    public int GetClassId() => Raids.GetClassInfo().ClassId;

    /// <summary>The player has risen to a class for the first time in this season, and hasn't been shown it. Else null.</summary>
    public MSG_PUSH_ARENA_GRADE_UPGRADE? GetFstGradeUpgradeAwardData() => _GradeUpgradeAwardData;

    public void ClearGradeUpgradeAward() => _GradeUpgradeAwardData = null;

    public bool HasGotGradeReward(int classId, int subId) =>
        Raids.GetPlunderArenaData()?.RewardFlag.TryGetValue(classId, out var taken) == true && (taken & (1u << subId)) != 0;

    /// <summary>The best score of the season has reached it.</summary>
    public static bool CanReceiveReward(PlunderArenaSubClassInfo step) => Raids.GetPlunderArenaData() != null && Raids.MaxSeasonPoint >= step.MinFra;

    /// <summary>Rewards wait for the player.</summary>
    public bool IsShowGloryRewardTip() => Classes.Exists(info => info.AreaRewardInfoList.Exists(step =>
        step.AreaRewardInfoList.Count > 0 && CanReceiveReward(step) && !HasGotGradeReward(info.Id, step.SubId)));

    public void RequestRanking(eRankType RankType, EM_ARENA_TYPE ArenaType) =>
        Send(new MSG_REQUEST_RANKING { RankType = RankType, ArenaType = ArenaType });

    public void RequetGradeRewardByType(EM_ARENA_TYPE ArenaType, int gradeId) =>
        Send(new MSG_REQUEST_ARENA_GET_GRADE_REWARD { ArenaType = ArenaType, GradeId = (uint)gradeId });

    public void RegisterMessageCallback()
    {
        Hear(MSG_NOTICE_ARENA_OPEN_ADVANCED.Parser, ON_MSG_NOTICE_ARENA_OPEN_ADVANCED);
        Hear(MSG_RESP_ARENA_GET_GRADE_REWARD.Parser, ON_MSG_RESP_ARENA_GET_GRADE_REWARD);
        Hear(MSG_PUSH_ARENA_GRADE_UPGRADE.Parser, push => _GradeUpgradeAwardData = push);
    }

    public void Clear() => _GradeUpgradeAwardData = null;

    /// <summary>The player has risen into the upper arena of the sky.</summary>
    private static void ON_MSG_NOTICE_ARENA_OPEN_ADVANCED(MSG_NOTICE_ARENA_OPEN_ADVANCED notice)
    {
        RealTimeArenaSys.GetInstance().OpenPeakArena(notice);
        Post(SysMessageTypes.SMT_Arena_NoticePeakArenaOpen);
    }

    private static void ON_MSG_RESP_ARENA_GET_GRADE_REWARD(MSG_RESP_ARENA_GET_GRADE_REWARD reply)
    {
        if (reply.RetCode == 0 && reply.ArenaType == EM_ARENA_TYPE.EArenaPlunder && Raids.GetPlunderArenaData() is { } season)
        {
            var classId = (int)reply.GradeId / 100;
            var subId = (int)reply.GradeId % 100;
            season.RewardFlag[classId] = season.RewardFlag.GetValueOrDefault(classId) | (1u << subId);
        }
        Post(SysMessageTypes.SMT_Arena_GetGradeReward, reply.RetCode, reply);
    }
}

using ArenaMsg;
using Google.Protobuf.Collections;

namespace Vantor.Sys.Arena;

/// <content>
/// The part for the steps within the classes of the Sky Arena and the Peak Arena, and for their rewards. The grade of a step is its class times 100
/// plus its number in the class; both count from 1.
/// </content>
public sealed partial class ArenaSys
{
    private MSG_PUSH_ARENA_GRADE_UPGRADE? _GradeUpgradeAwardData;

    /// <summary>Returns the server's message that the player has reached a new class in this season. Null if there is none, or if it has been shown.</summary>
    public MSG_PUSH_ARENA_GRADE_UPGRADE? GetFstGradeUpgradeAwardData() => _GradeUpgradeAwardData;

    /// <summary>Discards the message that <see cref="GetFstGradeUpgradeAwardData"/> returns.</summary>
    public void ClearGradeUpgradeAward() => _GradeUpgradeAwardData = null;

    /// <summary>Whether the reward of a step has been claimed.</summary>
    public bool HasGotGradeReward(EM_ARENA_TYPE ArenaType, int classId, int subId) =>
        ClaimedFlagsOf(ArenaType)?.TryGetValue(classId, out var taken) == true && (taken & (1u << subId)) != 0;

    /// <summary>Whether the season's best score has reached a step.</summary>
    /// <param name="classIndex">Index of the class, from 0. The index of the step counts from 0, too.</param>
    public bool CanReceiveReward(EM_ARENA_TYPE ArenaType, int classIndex, int subIndex) =>
        ClaimedFlagsOf(ArenaType) != null && StepsOf(ArenaType).Any(step => step.ClassId == classIndex + 1 && step.SubId == subIndex + 1 && step.MinPoints <= BestScoreOf(ArenaType));

    /// <summary>Whether there are rewards for the player to claim.</summary>
    public bool IsShowGloryRewardTip(EM_ARENA_TYPE ArenaType) => ClaimedFlagsOf(ArenaType) != null && StepsOf(ArenaType).Any(step =>
        step.HasReward && step.MinPoints <= BestScoreOf(ArenaType) && !HasGotGradeReward(ArenaType, step.ClassId, step.SubId));

    /// <summary>Marks the reward of a step as claimed.</summary>
    public void SetReward(EM_ARENA_TYPE ArenaType, int classId, int subId)
    {
        if (ClaimedFlagsOf(ArenaType) is { } flags)
        {
            flags[classId] = flags.GetValueOrDefault(classId) | (1u << subId);
        }
    }

    /// <summary>Claims the reward of a grade.</summary>
    /// <param name="isGetAll">Whether to claim the rewards of all grades that the player has reached. The local servers ignore this.</param>
    public void RequetGradeRewardByType(EM_ARENA_TYPE ArenaType, int gradeId, bool isGetAll = false) =>
        SendOnce<MSG_RESP_ARENA_GET_GRADE_REWARD>(new MSG_REQUEST_ARENA_GET_GRADE_REWARD { ArenaType = ArenaType, GradeId = (uint)gradeId, IsGetAll = isGetAll });

    private void HearGrades()
    {
        Hear(MSG_RESP_ARENA_GET_GRADE_REWARD.Parser, ON_MSG_RESP_ARENA_GET_GRADE_REWARD);
        Hear(MSG_PUSH_ARENA_GRADE_UPGRADE.Parser, ON_MSG_PUSH_ARENA_GRADE_UPGRADE);
    }

    /// <summary>Returns the claimed rewards by class, with a bit per step; null for a closed arena or one without such rewards.</summary>
    private static MapField<int, uint>? ClaimedFlagsOf(EM_ARENA_TYPE arena) => arena switch
    {
        EM_ARENA_TYPE.EArenaPeak when Peak.GetPeakArenaData() is { IsOpen: true } season => season.RewardFlag,
        EM_ARENA_TYPE.EArenaPlunder => Raids.GetPlunderArenaData()?.RewardFlag,
        _ => null,
    };

    /// <summary>Returns the player's best score of the season in the Sky Arena, which counts points from raids, or in the Peak Arena.</summary>
    public static int BestScoreOf(EM_ARENA_TYPE arena) => arena == EM_ARENA_TYPE.EArenaPeak ? Peak.GetPeakArenaData()?.MaxSeasonPoint ?? 0 : Raids.MaxSeasonPoint;

    /// <summary>Returns the steps of all classes. In the tables, the AreaRewardInfoList of a class has its steps, and that of a step its rewards.</summary>
    private static IEnumerable<(int ClassId, int SubId, int MinPoints, bool HasReward)> StepsOf(EM_ARENA_TYPE arena) => arena == EM_ARENA_TYPE.EArenaPeak
        ? _ArenaInfoMgr._PeakArenaInfo.PeekArenaClassInfoList.SelectMany(static info =>
            info.AreaRewardInfoList.Select(step => (info.Id, step.SubId, (int)step.MinFra, step.AreaRewardInfoList.Count > 0)))
        : _ArenaInfoMgr._PlunderArenaInfo.aPlunderArenaClassInfoList.SelectMany(static info =>
            info.AreaRewardInfoList.Select(step => (info.Id, step.SubId, (int)step.MinFra, step.AreaRewardInfoList.Count > 0)));

    private void ON_MSG_RESP_ARENA_GET_GRADE_REWARD(MSG_RESP_ARENA_GET_GRADE_REWARD reply)
    {
        if (reply.RetCode == 0)
        {
            SetReward(reply.ArenaType, (int)reply.GradeId / 100, (int)reply.GradeId % 100);
        }
        Post(SysMessageTypes.SMT_Arena_GetGradeReward, reply.RetCode, reply);
    }

    private void ON_MSG_PUSH_ARENA_GRADE_UPGRADE(MSG_PUSH_ARENA_GRADE_UPGRADE push)
    {
        _GradeUpgradeAwardData = push;
        // FstRwdGradeId is the grade that the player has reached.
        if (push.ArenaType == EM_ARENA_TYPE.EArenaPeak)
        {
            Peak.GetPeakArenaData()?.MaxSeasonGradeId = (int)push.FstRwdGradeId;
        }
        else if (push.ArenaType == EM_ARENA_TYPE.EArenaPlunder)
        {
            Raids.GetPlunderArenaData()?.MaxSeasonGradeId = (int)push.FstRwdGradeId;
        }
    }
}

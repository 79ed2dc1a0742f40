using ArenaMsg;
using Google.Protobuf.Collections;

namespace Vantor.Sys.Arena;

/// <content>
/// The part for the rewards in raids and in the Peak Arena. With their points, players rise through tiers, each with several steps, and can claim a
/// reward for each step. A grade stands for a tier and a step: 203 is the third step of tier 2.
/// </content>
public sealed partial class ArenaSys
{
    private MSG_PUSH_ARENA_GRADE_UPGRADE? _GradeUpgradeAwardData;

    /// <summary>Returns the server's message that the player has reached a new tier in this season. Null if there is none.</summary>
    public MSG_PUSH_ARENA_GRADE_UPGRADE? GetFstGradeUpgradeAwardData() => _GradeUpgradeAwardData;

    /// <summary>Discards the message that <see cref="GetFstGradeUpgradeAwardData"/> returns.</summary>
    public void ClearGradeUpgradeAward() => _GradeUpgradeAwardData = null;

    /// <summary>Whether the reward of a step has been claimed. Tiers and steps count from 1.</summary>
    public bool HasGotGradeReward(EM_ARENA_TYPE ArenaType, int classId, int subId) =>
        ClaimedFlagsOf(ArenaType)?.TryGetValue(classId, out var claimedSteps) == true && (claimedSteps & (1u << subId)) != 0;

    /// <summary>Whether the player has reached a step in this season. Also true if its reward has been claimed. Tiers and steps count from 0.</summary>
    public bool CanReceiveReward(EM_ARENA_TYPE ArenaType, int tierIndex, int subIndex) =>
        ClaimedFlagsOf(ArenaType) != null && StepsOf(ArenaType).Any(step => step.ClassId == tierIndex + 1 && step.SubId == subIndex + 1 && step.MinPoints <= MaxPointsOf(ArenaType));

    /// <summary>Whether there are rewards for the player to claim.</summary>
    public bool IsShowGloryRewardTip(EM_ARENA_TYPE ArenaType) => ClaimedFlagsOf(ArenaType) != null && StepsOf(ArenaType).Any(step =>
        step.HasReward && step.MinPoints <= MaxPointsOf(ArenaType) && !HasGotGradeReward(ArenaType, step.ClassId, step.SubId));

    /// <summary>Marks the reward of a step as claimed. Tiers and steps count from 1.</summary>
    public void SetReward(EM_ARENA_TYPE ArenaType, int classId, int subId)
    {
        if (ClaimedFlagsOf(ArenaType) is { } flags)
        {
            flags[classId] = flags.GetValueOrDefault(classId) | (1u << subId);
        }
    }

    /// <summary>Claims the reward of a step.</summary>
    /// <param name="gradeId">The grade of the step, such as 203 for the third step of tier 2.</param>
    /// <param name="isGetAll">Whether to claim the rewards of all steps that the player has reached. The local servers don't support this.</param>
    public void RequetGradeRewardByType(EM_ARENA_TYPE ArenaType, int gradeId, bool isGetAll = false) =>
        SendOnce<MSG_RESP_ARENA_GET_GRADE_REWARD>(new MSG_REQUEST_ARENA_GET_GRADE_REWARD { ArenaType = ArenaType, GradeId = (uint)gradeId, IsGetAll = isGetAll });

    private void HearTierRewards()
    {
        Hear(MSG_RESP_ARENA_GET_GRADE_REWARD.Parser, ON_MSG_RESP_ARENA_GET_GRADE_REWARD);
        Hear(MSG_PUSH_ARENA_GRADE_UPGRADE.Parser, ON_MSG_PUSH_ARENA_GRADE_UPGRADE);
    }

    /// <summary>
    /// Returns the claimed rewards: for each tier a number with one bit per step. Null if the arena has no such rewards, is closed to the player, or
    /// hasn't been loaded.
    /// </summary>
    private static MapField<int, uint>? ClaimedFlagsOf(EM_ARENA_TYPE arena) => arena switch
    {
        EM_ARENA_TYPE.EArenaPeak when Peak.GetPeakArenaData() is { IsOpen: true } season => season.RewardFlag,
        EM_ARENA_TYPE.EArenaPlunder => Raids.GetPlunderArenaData()?.RewardFlag,
        _ => null,
    };

    /// <summary>
    /// Returns the most points that the player has had in this season: in the Peak Arena for EArenaPeak, in raids for all other types.
    /// </summary>
    public static int MaxPointsOf(EM_ARENA_TYPE arena) => arena == EM_ARENA_TYPE.EArenaPeak ? Peak.GetPeakArenaData()?.MaxSeasonPoint ?? 0 : Raids.MaxSeasonPoint;

    /// <summary>
    /// Returns the steps of all tiers. In the tables, two lists have the name AreaRewardInfoList: a tier has one with its steps, and a step has one with
    /// its rewards.
    /// </summary>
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

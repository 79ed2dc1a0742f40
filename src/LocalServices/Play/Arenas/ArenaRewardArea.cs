using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>Gives the rewards for steps of the <see cref="ArenaLadder"/> that players reach in raids and the Peak Arena.</summary>
internal sealed class ArenaRewardArea : Area
{
    public ArenaRewardArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_GET_AWARD>(request => Session.ArenaOf(request.ArenaType).SendPastRewards());
        On<MSG_REQUEST_ARENA_GET_GRADE_REWARD>(request => Send(Claim(request)));
    }

    private MSG_RESP_ARENA_GET_GRADE_REWARD Claim(MSG_REQUEST_ARENA_GET_GRADE_REWARD request)
    {
        var (ladder, highestPoints, claimedSteps) = request.ArenaType switch
        {
            EM_ARENA_TYPE.EArenaPlunder => (new ArenaLadder(Tables.Get<PlunderArenaInfo>()), Player.PlunderArena.MaxSeasonPoint, Player.PlunderArena.RewardFlag),
            EM_ARENA_TYPE.EArenaPeak when Player.PeakArena.IsOpen => (new ArenaLadder(Tables.Get<PeakArenaInfo>()), Player.PeakArena.MaxSeasonPoint, Player.PeakArena.RewardFlag),
            _ => default,
        };
        var reply = new MSG_RESP_ARENA_GET_GRADE_REWARD { ArenaType = request.ArenaType, GradeId = request.GradeId };
        if (ladder?.Unclaimed(highestPoints, claimedSteps).FirstOrDefault(step => step.Grade == request.GradeId) is not { } step)
        {
            reply.RetCode = (int)ArenaRetCode.Msg_Error_Arena_CanNotGetRwd;
            return reply;
        }
        Purse.Gain(step.ClaimReward(claimedSteps).ToList());
        reply.ItemData.Add(Purse.ToItems(step.Reward));
        return reply;
    }
}

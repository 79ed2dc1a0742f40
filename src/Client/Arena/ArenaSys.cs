using ArenaMsg;
using Assets.Scripts.Sys.Arena;

namespace Vantor.Sys.Arena;

/// <summary>The system of the showdown. It also has the player's points, rank and rewards in raids and in the Peak Arena.</summary>
public sealed partial class ArenaSys : Sys_Singleton<ArenaSys>, ISubSys
{
    private static PlunderArenaSys Raids => PlunderArenaSys.GetInstance();

    private static RealTimeArenaSys Peak => RealTimeArenaSys.GetInstance();

    private static ArenaInfoMgr _ArenaInfoMgr => SchemeMgr.singleton.GetArenaInfoMgr();

    /// <summary>Asks the server whether there are new rewards. Does nothing in the last half hour of a season.</summary>
    public void RequestReward(EM_ARENA_TYPE ArenaType)
    {
        if (ArenaType == EM_ARENA_TYPE.EArenaPlunder)
        {
            Raids.RequestReward();
        }
        else if ((ArenaType == EM_ARENA_TYPE.EArenaPeak ? Peak.GetPeakArenaRemainTime() : GetArenaRemainTime()) > ArenaSeason.LastHalfHour)
        {
            Send(new MSG_REQUEST_GET_AWARD { ArenaType = ArenaType });
        }
    }

    public void RegisterMessageCallback()
    {
        HearShowdown();
        HearStandings();
        HearTierRewards();
        Hear(MSG_RESP_GET_AWARD.Parser, ON_MSG_RESP_GET_AWARD);
    }

    public void Clear()
    {
        ClearShowdown();
        ClearStandings();
        _GradeUpgradeAwardData = null;
    }

    private static void ON_MSG_RESP_GET_AWARD(MSG_RESP_GET_AWARD reply)
    {
        SysMessageTypes? kind = reply.ArenaType switch
        {
            EM_ARENA_TYPE.EArenaShowdown => SysMessageTypes.SMT_Arena_RankDayReward,
            EM_ARENA_TYPE.EArenaPeak => SysMessageTypes.SMT_Peak_Arena_RankDayReward,
            EM_ARENA_TYPE.EArenaPlunder => SysMessageTypes.SMT_Plunder_Season_RankDayReward,
            _ => null,
        };
        if (kind != null)
        {
            Post(kind.Value, result: 0, reply);
        }
    }
}

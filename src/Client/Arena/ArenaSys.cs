using ArenaMsg;
using Assets.Scripts.Sys.Arena;

namespace Vantor.Sys.Arena;

/// <summary>The showdown arena, and what it has in common with the other two: standings, classes and the rewards for them.</summary>
public sealed partial class ArenaSys : Sys_Singleton<ArenaSys>, ISubSys
{
    private static PlunderArenaSys Raids => PlunderArenaSys.GetInstance();

    private static RealTimeArenaSys Peak => RealTimeArenaSys.GetInstance();

    private static ArenaInfoMgr _ArenaInfoMgr => SchemeMgr.singleton.GetArenaInfoMgr();

    /// <summary>Asks for rewards that wait in this arena, unless its season is about to end.</summary>
    public void RequestReward(EM_ARENA_TYPE ArenaType)
    {
        var left = ArenaType switch
        {
            EM_ARENA_TYPE.EArenaPeak => Peak.GetPeakArenaRemainTime(),
            EM_ARENA_TYPE.EArenaPlunder => Raids.GetPlunderSeasonRemainTime(),
            _ => GetArenaRemainTime(),
        };
        if (left > ArenaSeason.LastHalfHour)
        {
            Send(new MSG_REQUEST_GET_AWARD { ArenaType = ArenaType });
        }
    }

    public void RegisterMessageCallback()
    {
        HearShowdown();
        HearStandings();
        HearGrades();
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
        var kind = reply.ArenaType switch
        {
            EM_ARENA_TYPE.EArenaShowdown => SysMessageTypes.SMT_Arena_RankDayReward,
            EM_ARENA_TYPE.EArenaPeak => SysMessageTypes.SMT_Peak_Arena_RankDayReward,
            _ => SysMessageTypes.SMT_Plunder_Season_RankDayReward,
        };
        Post(kind, 0, reply);
    }
}

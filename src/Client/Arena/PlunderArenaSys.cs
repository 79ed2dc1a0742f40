using ArenaMsg;
using Vantor.Sys.Quest;

namespace Vantor.Sys.Arena;

/// <summary>The system of raids: their season, and the player's points in it.</summary>
public sealed class PlunderArenaSys : Sys_Singleton<PlunderArenaSys>, ISubSys
{
    private MSG_DBSERVER_ARENA_PLUNDER_INFO? _PlunderArenaData;

    /// <summary>Result of the player's last raid: 1 for a victory, 2 for a draw, 0 for a defeat or no raid yet.</summary>
    public int BattleResult { get; set; }

    /// <summary>Whether the player hasn't seen their new points and rank in raids yet.</summary>
    public bool ShowPointRankChange { get; set; }

    private static ArenaInfoMgr _ArenaInfoMgr => SchemeMgr.singleton.GetArenaInfoMgr();

    /// <summary>Returns the data of the season; null until the server has sent it.</summary>
    public MSG_DBSERVER_ARENA_PLUNDER_INFO? GetPlunderArenaData() => _PlunderArenaData;

    public int SeasonPoint => _PlunderArenaData?.SeasonPoint ?? 0;

    /// <summary>The most points that the player has had in this season.</summary>
    public int MaxSeasonPoint => _PlunderArenaData?.MaxSeasonPoint ?? 0;

    private static int SeasonDays => _ArenaInfoMgr._PlunderArenaInfo.aPlunderArenaBaseInfo.Duration;

    /// <summary>
    /// Returns when the season began, in seconds of the server clock; 0 until the server has sent the season. If a new season has begun, also resets
    /// <see cref="ArenaSys.GetPlunderRankData"/>, but not <see cref="SeasonPoint"/>.
    /// </summary>
    public long GetPlunderSeasonStartTime()
    {
        if (_PlunderArenaData is not { } season)
        {
            return 0;
        }
        var start = ArenaSeason.GetStart(season.StartTime, SeasonDays);
        if (start != season.StartTime)
        {
            season.StartTime = start;
            ArenaSys.GetInstance().ResetPlunderRankData();
        }
        return start;
    }

    /// <summary>Returns the player's tier in the arena and the step in it, both from 0.</summary>
    public ClassInfo GetClassInfo() => _ArenaInfoMgr.GetPlunderArenaClassId(SeasonPoint);

    /// <summary>Whether a reward box for today's raids can be opened.</summary>
    public bool CheckPlunderTaskHasReward() => QuestSys.GetInstance().CheckDailyPlunderQuestRedPoint();

    /// <summary>Returns the seconds since the season began.</summary>
    public int GetPlunderSeasonPassTime() => ArenaSeason.GetPassedSeconds(GetPlunderSeasonStartTime());

    /// <summary>Returns the seconds until the season ends and the next one begins.</summary>
    public int GetPlunderSeasonRemainTime() => ArenaSeason.GetRemainTime(GetPlunderSeasonPassTime(), SeasonDays);

    /// <summary>Stores the player's current points, as sent by the server, and raises <see cref="MaxSeasonPoint"/> if necessary.</summary>
    public void UpdateMaxPoint(int points)
    {
        _PlunderArenaData?.SeasonPoint = points;
        _PlunderArenaData?.MaxSeasonPoint = Math.Max(MaxSeasonPoint, points);
    }

    /// <summary>Asks the server whether there are rewards for an ended season. Does nothing in the last half hour of a season.</summary>
    public void RequestReward()
    {
        if (GetPlunderSeasonRemainTime() > ArenaSeason.LastHalfHour)
        {
            Send(new MSG_REQUEST_GET_AWARD { ArenaType = EM_ARENA_TYPE.EArenaPlunder });
        }
    }

    /// <summary>Asks the server to let the player join this season of raids. From then on, the player's island can be raided.</summary>
    public void RequestJoinPlunderSeason() => SendOnce<MSG_RESP_ARENA_PLUNDER_JOIN_SEASON>(new MSG_REQUEST_ARENA_PLUNDER_JOIN_SEASON());

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser, ON_MSG_DBSERVER_ARENA_PLUNDER_INFO);
        Hear(MSG_RESP_ARENA_PLUNDER_JOIN_SEASON.Parser, static reply => Post(SysMessageTypes.SMT_Plunder_Season_Join_Result, reply.RetCode));
    }

    public void Clear()
    {
        _PlunderArenaData = null;
        ShowPointRankChange = false;
        BattleResult = 0;
    }

    private void ON_MSG_DBSERVER_ARENA_PLUNDER_INFO(MSG_DBSERVER_ARENA_PLUNDER_INFO push)
    {
        if (_PlunderArenaData is { } known && known.StartTime != push.StartTime)
        {
            ArenaSys.GetInstance().ResetPlunderRankData();
        }
        _PlunderArenaData = push;
    }
}

using ArenaMsg;
using Vantor.Sys.Quest;

namespace Vantor.Sys.Arena;

/// <summary>The arena of raids: the points of the season, the best of them, and which rewards those have already brought.</summary>
public sealed class PlunderArenaSys : Sys_Singleton<PlunderArenaSys>, ISubSys
{
    private MSG_DBSERVER_ARENA_PLUNDER_INFO? _PlunderArenaData;

    /// <summary>1 when the player has won his last raid.</summary>
    public int BattleResult { get; set; }

    /// <summary>He hasn't been told yet what has become of his points and place.</summary>
    public bool ShowPointRankChange { get; set; }

    private static ArenaInfoMgr _ArenaInfoMgr => SchemeMgr.singleton.GetArenaInfoMgr();

    /// <summary>Null until the server has told it.</summary>
    public MSG_DBSERVER_ARENA_PLUNDER_INFO? GetPlunderArenaData() => _PlunderArenaData;

    public int SeasonPoint => _PlunderArenaData?.SeasonPoint ?? 0;

    /// <summary>The best score of this season.</summary>
    public int MaxSeasonPoint => _PlunderArenaData?.MaxSeasonPoint ?? 0;

    private static int Days => _ArenaInfoMgr._PlunderArenaInfo.aPlunderArenaBaseInfo.Duration;

    /// <summary>When the season began, in seconds of the server clock. In a new one nobody has a place yet; the server tells the new points.</summary>
    public long GetPlunderSeasonStartTime()
    {
        if (_PlunderArenaData is not { } season)
        {
            return 0;
        }
        var start = ArenaSeason.GetStart(season.StartTime, Days);
        if (start != season.StartTime)
        {
            season.StartTime = start;
            ArenaSys.GetInstance().ResetPlunderRankData();
        }
        return start;
    }

    public ClassInfo GetClassInfo() => _ArenaInfoMgr.GetPlunderArenaClassId(SeasonPoint);

    /// <summary>A box for the day's raids can be opened.</summary>
    public bool CheckPlunderTaskHasReward() => QuestSys.GetInstance().CheckDailyPlunderQuestRedPoint();

    /// <summary>Seconds since the season began.</summary>
    public int GetPlunderSeasonPassTime() => ArenaSeason.GetPassTime(GetPlunderSeasonStartTime());

    /// <summary>Seconds until the season ends. Another one begins at once.</summary>
    public int GetPlunderSeasonRemainTime() => ArenaSeason.GetRemainTime(GetPlunderSeasonPassTime(), Days);

    /// <summary>The server has said how many points the player has now.</summary>
    public void UpdateMaxPoint(int points)
    {
        _PlunderArenaData?.SeasonPoint = points;
        _PlunderArenaData?.MaxSeasonPoint = Math.Max(MaxSeasonPoint, points);
    }

    /// <summary>Asks for rewards that wait, unless the season is about to end.</summary>
    public void RequestReward()
    {
        if (GetPlunderSeasonRemainTime() > ArenaSeason.LastHalfHour)
        {
            Send(new MSG_REQUEST_GET_AWARD { ArenaType = EM_ARENA_TYPE.EArenaPlunder });
        }
    }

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

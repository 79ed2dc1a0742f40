using ArenaMsg;

namespace Vantor.Sys.Arena;

/// <summary>The arena of raids: the points of the season, the best of them, and which rewards those have already brought.</summary>
public sealed class PlunderArenaSys : Sys_Singleton<PlunderArenaSys>, ISubSys
{
    private MSG_DBSERVER_ARENA_PLUNDER_INFO? _PlunderArenaData;

    private static ArenaInfoMgr _ArenaInfoMgr => SchemeMgr.singleton.GetArenaInfoMgr();

    /// <summary>Null until the server has told it.</summary>
    public MSG_DBSERVER_ARENA_PLUNDER_INFO? GetPlunderArenaData() => _PlunderArenaData;

    public int SeasonPoint => _PlunderArenaData?.SeasonPoint ?? 0;

    /// <summary>The best score of this season.</summary>
    public int MaxSeasonPoint => _PlunderArenaData?.MaxSeasonPoint ?? 0;

    public ClassInfo GetClassInfo() => _ArenaInfoMgr.GetPlunderArenaClassId(SeasonPoint);

    /// <summary>Seconds until the season ends. Another one begins at once.</summary>
    public int GetPlunderSeasonRemainTime()
    {
        var season = (long)_ArenaInfoMgr._PlunderArenaInfo.aPlunderArenaBaseInfo.Duration * SysMgr.SecondsADay;
        var gone = Math.Max(0, (long)SysMgr.GetInstance().ServerTime_Second - (_PlunderArenaData?.StartTime ?? 0));
        return season == 0 ? 0 : (int)(season - (gone % season));
    }

    public void RegisterMessageCallback() => Hear(MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser, push => _PlunderArenaData = push);

    public void Clear() => _PlunderArenaData = null;
}

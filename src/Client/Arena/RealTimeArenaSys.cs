using ArenaMsg;
using MatchMsg;
using Vantor.Battle;
using Vantor.Sys.Arena;
using Vantor.UI.Arena.Peak;

namespace Assets.Scripts.Sys.Arena;

/// <summary>The peak arena: its season, and the search for an opponent. The battle that follows from it comes by itself.</summary>
public sealed class RealTimeArenaSys : Sys_Singleton<RealTimeArenaSys>, ISubSys
{
    private MSG_DBSERVER_ARENA_PEAK_INFO? _PeakArenaData;

    /// <summary>The player is being matched with somebody, and should stay where he is.</summary>
    public bool matchState { get; private set; }

    /// <summary>Null until the server has told it.</summary>
    public MSG_DBSERVER_ARENA_PEAK_INFO? GetPeakArenaData() => _PeakArenaData;

    private static int Days => SchemeMgr.singleton.GetArenaInfoMgr()._PeakArenaInfo.aPeakArenaBaseInfo.Duration;

    /// <summary>When the season began, in seconds of the server clock.</summary>
    public long GetStartTime() => _PeakArenaData == null ? 0 : _PeakArenaData.StartTime = ArenaSeason.GetStart(_PeakArenaData.StartTime, Days);

    /// <summary>Seconds since the season began.</summary>
    public int GetPeakArenaTime() => ArenaSeason.GetPassTime(GetStartTime());

    /// <summary>Seconds until the season ends. Another one begins at once.</summary>
    public int GetPeakArenaRemainTime() => ArenaSeason.GetRemainTime(GetPeakArenaTime(), Days);

    public void UpdateMaxPoint(int points) => _PeakArenaData?.MaxSeasonPoint = Math.Max(_PeakArenaData.MaxSeasonPoint, points);

    public void OpenPeakArena(MSG_NOTICE_ARENA_OPEN_ADVANCED notice)
    {
        if (_PeakArenaData != null)
        {
            _PeakArenaData.IsOpen = true;
            _PeakArenaData.StartTime = notice.StartTime;
            _PeakArenaData.MaxSeasonPoint = notice.SeasonPoint;
        }
    }

    /// <summary>The battle that comes of it loads behind the picture of both players.</summary>
    public void RequestArenaMatchFind()
    {
        BattleScheduler.singleton.SetLoading(OpenLoadingPanel, onAfterLoad: static _ => SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_RealTimeArena_LoadOver, 0, null));
        Send(new MSG_REQUEST_ARENA_MATCH_FIND());
    }

    public void RequestArenaMathcAbandon() => Send(new MSG_REQUEST_ARENA_MATCH_ABANDON());

    /// <summary>Nobody was found, or the server has forgotten the player.</summary>
    public void GiveUpMatching() => EndMatching(SysMessageTypes.SMT_Arena_MatchTimeout);

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_ARENA_MATCH_FIND.Parser, ON_MSG_RESP_ARENA_MATCH_FIND);
        Hear(MSG_RESP_ARENA_MATCH_ABANDON.Parser, reply =>
        {
            if (matchState)
            {
                EndMatching(SysMessageTypes.SMT_Arena_MatchAbandon, reply.RetCode);
                return;
            }
            Post(SysMessageTypes.SMT_Arena_MatchAbandon, reply.RetCode); // an opponent was found first, and the battle comes
        });
        Hear(MSG_NOTICE_ARENA_MATCH_TIMEOUT.Parser, _ => GiveUpMatching());
        Hear(MSG_NOTICE_ARENA_MATCH_READY.Parser, ON_MSG_NOTICE_ARENA_MATCH_READY);
        Hear(MSG_DBSERVER_ARENA_PEAK_INFO.Parser, ON_MSG_DBSERVER_ARENA_PEAK_INFO);
    }

    public void Clear()
    {
        _PeakArenaData = null;
        matchState = false;
    }

    private static void OpenLoadingPanel()
    {
        Log.Info("RealArenaLoadingPanel RequestArenaMatchFind 1");
        if (!UIMgr.instance.PanelOpened<RealArenaLoadingPanel>())
        {
            UIMgr.instance.OpenPanel<RealArenaLoadingPanel>();
            Log.Info("RealArenaLoadingPanel RequestArenaMatchFind 2");
        }
    }

    private void ON_MSG_RESP_ARENA_MATCH_FIND(MSG_RESP_ARENA_MATCH_FIND reply)
    {
        matchState = reply.RetCode == 0;
        if (!matchState)
        {
            BattleScheduler.singleton.SetLoading(); // the next battle is another one
        }
        Post(SysMessageTypes.SMT_Arena_MatchFind, reply.RetCode, reply.TimeoutSec);
    }

    /// <summary>No battle comes of it.</summary>
    private void EndMatching(SysMessageTypes how, int result = 0)
    {
        matchState = false;
        BattleScheduler.singleton.SetLoading();
        Post(how, result);
    }

    private void ON_MSG_NOTICE_ARENA_MATCH_READY(MSG_NOTICE_ARENA_MATCH_READY notice)
    {
        matchState = false;
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Arena_MatchReady_Before, 0, null);
        Post(SysMessageTypes.SMT_Arena_MatchReady, 0, notice);
    }

    private void ON_MSG_DBSERVER_ARENA_PEAK_INFO(MSG_DBSERVER_ARENA_PEAK_INFO push)
    {
        _PeakArenaData = push;
        Post(SysMessageTypes.SMT_Arena_DBServerPeakInfoReady);
    }
}

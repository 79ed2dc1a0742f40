using ArenaMsg;
using MatchMsg;
using Vantor.Battle;
using Vantor.Sys.Arena;
using Vantor.UI.Arena.Peak;

namespace Assets.Scripts.Sys.Arena;

/// <summary>The system of the Peak Arena: its season, and the search for an opponent.</summary>
public sealed class RealTimeArenaSys : Sys_Singleton<RealTimeArenaSys>, ISubSys
{
    private MSG_DBSERVER_ARENA_PEAK_INFO? _PeakArenaData;

    /// <summary>Whether the search for an opponent is running.</summary>
    public bool matchState { get; private set; }

    /// <summary>Returns the data of the season; null until the server has sent it.</summary>
    public MSG_DBSERVER_ARENA_PEAK_INFO? GetPeakArenaData() => _PeakArenaData;

    private static int SeasonDays => SchemeMgr.singleton.GetArenaInfoMgr()._PeakArenaInfo.aPeakArenaBaseInfo.Duration;

    /// <summary>
    /// Returns when the current season began, in seconds of the server clock; 0 until the server has sent the season. If a new season has begun, stores its
    /// start.
    /// </summary>
    public long GetStartTime() => _PeakArenaData == null ? 0 : _PeakArenaData.StartTime = ArenaSeason.GetStart(_PeakArenaData.StartTime, SeasonDays);

    /// <summary>Returns the seconds since the season began.</summary>
    public int GetPeakArenaTime() => ArenaSeason.GetPassedSeconds(GetStartTime());

    /// <summary>Returns the seconds until the season ends and the next one begins.</summary>
    public int GetPeakArenaRemainTime() => ArenaSeason.GetRemainTime(GetPeakArenaTime(), SeasonDays);

    /// <summary>Raises the best score of the season to the player's current points, if these are higher.</summary>
    public void UpdateMaxPoint(int points) => _PeakArenaData?.MaxSeasonPoint = Math.Max(_PeakArenaData.MaxSeasonPoint, points);

    /// <summary>Opens the Peak Arena to the player, who has won enough points in raids.</summary>
    public void OpenPeakArena(MSG_NOTICE_ARENA_OPEN_ADVANCED notice)
    {
        if (_PeakArenaData != null)
        {
            _PeakArenaData.IsOpen = true;
            _PeakArenaData.StartTime = notice.StartTime;
            _PeakArenaData.MaxSeasonPoint = notice.SeasonPoint;
        }
    }

    /// <summary>Requests the search for an opponent.</summary>
    public void RequestArenaMatchFind()
    {
        BattleScheduler.singleton.SetLoading(OpenLoadingPanel, onAfterLoad: static _ => SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_RealTimeArena_LoadOver, 0, null));
        Send(new MSG_REQUEST_ARENA_MATCH_FIND());
    }

    /// <summary>Asks the server to stop the search for an opponent.</summary>
    public void RequestArenaMathcAbandon() => Send(new MSG_REQUEST_ARENA_MATCH_ABANDON());

    /// <summary>Ends the search because the server no longer answers.</summary>
    public void GiveUpMatching() => EndMatching(SysMessageTypes.SMT_Arena_MatchTimeout);

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_ARENA_MATCH_FIND.Parser, ON_MSG_RESP_ARENA_MATCH_FIND);
        Hear(MSG_RESP_ARENA_MATCH_ABANDON.Parser, reply => OnMatchingEnded(SysMessageTypes.SMT_Arena_MatchAbandon, reply.RetCode));
        Hear(MSG_NOTICE_ARENA_MATCH_TIMEOUT.Parser, _ => OnMatchingEnded(SysMessageTypes.SMT_Arena_MatchTimeout));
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
            BattleScheduler.singleton.SetLoading(); // resets how battles are loaded, so that the next one doesn't open RealArenaLoadingPanel
        }
        Post(SysMessageTypes.SMT_Arena_MatchFind, reply.RetCode, reply.TimeoutSec);
    }

    /// <summary>
    /// Handles the server's news that the search has ended. If it was over before, only reports this, because <see cref="EndMatching"/> would disturb the
    /// loading of a battle that has been found or begun since.
    /// </summary>
    private void OnMatchingEnded(SysMessageTypes kind, int result = 0)
    {
        if (matchState)
        {
            EndMatching(kind, result);
        }
        else
        {
            Post(kind, result);
        }
    }

    /// <summary>Ends the search without a battle.</summary>
    private void EndMatching(SysMessageTypes kind, int result = 0)
    {
        matchState = false;
        BattleScheduler.singleton.SetLoading(); // resets how battles are loaded, so that the next one doesn't open RealArenaLoadingPanel
        Post(kind, result);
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

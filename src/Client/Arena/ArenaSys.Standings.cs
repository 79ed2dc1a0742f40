using ArenaMsg;

namespace Vantor.Sys.Arena;

/// <content>Where the player stands in each arena, and which class that is.</content>
public sealed partial class ArenaSys
{
    /// <summary>The classes of the peak arena begin here: all of them are above those of raids.</summary>
    private const int _peakClasses = 1000;

    private MSG_RESP_RANK_SELF? PeakRankData;
    private MSG_RESP_RANK_SELF? ShowdownRankData;
    private MSG_RESP_RANK_SELF? PlunderRankData;

    /// <summary>0 until it is worked out.</summary>
    private int _ClassId;

    /// <summary>The player hasn't been told yet what has become of his points and place in the showdown.</summary>
    public bool ShowPointRankChange { get; set; }

    /// <summary>Null until the server has answered; likewise the others.</summary>
    public MSG_RESP_RANK_SELF? GetShowdownRankData() => ShowdownRankData;

    public MSG_RESP_RANK_SELF? GetPeakRankData() => PeakRankData;

    public MSG_RESP_RANK_SELF? GetPlunderRankData() => PlunderRankData;

    /// <summary>The player's points in raids or in the peak arena.</summary>
    public int GetPoint(EM_ARENA_TYPE ArenaType) => ArenaType == EM_ARENA_TYPE.EArenaPeak ? (int)(PeakRankData?.Point ?? 0) : Raids.SeasonPoint;

    /// <summary>A new season of raids has begun.</summary>
    public void ResetPlunderRankData()
    {
        PlunderRankData?.Point = 0;
        PlunderRankData?.Ranking = 0;
        _ClassId = 0;
    }

    /// <summary>What gates ask for: from 0 for raids, from 1000 on once the peak arena is open to the player.</summary>
    public int GetClassId()
    {
        if (_ClassId == 0)
        {
            ResetClassId();
        }
        return _ClassId;
    }

    /// <summary>The player's points have changed, or the peak arena is open to him.</summary>
    public void ResetClassId() => _ClassId = PeakClass is { } peak ? _peakClasses + peak : Raids.GetClassInfo().ClassId;

    /// <summary>As it is shown: the classes of the peak arena follow those of raids.</summary>
    public int GetClassId2() => PeakClass is { } peak ? _ArenaInfoMgr.GetPlunderArenaClassInfoCount() + peak : Raids.GetClassInfo().ClassId;

    public void RequestRanking(eRankType RankType, EM_ARENA_TYPE ArenaType) =>
        Send(new MSG_REQUEST_RANKING { RankType = RankType, ArenaType = ArenaType });

    /// <summary>Null while that arena is closed.</summary>
    private int? PeakClass => PeakRankData is { } standing && Peak.GetPeakArenaData() is { IsOpen: true }
        ? _ArenaInfoMgr.GetPeakArenaClassId((int)standing.Point).ClassId
        : null;

    private void HearStandings()
    {
        Hear(MSG_RESP_RANK_SELF.Parser, ON_MSG_RESP_RANK_SELF);
        Hear(MSG_RESP_RANK_WORLD.Parser, static reply => Post(SysMessageTypes.SMT_Arena_Rank, 0, reply));
        Hear(MSG_NOTICE_ARENA_OPEN_ADVANCED.Parser, ON_MSG_NOTICE_ARENA_OPEN_ADVANCED);
    }

    private void ClearStandings()
    {
        PeakRankData = ShowdownRankData = PlunderRankData = null;
        _ClassId = 0;
        ShowPointRankChange = false;
    }

    private void ON_MSG_RESP_RANK_SELF(MSG_RESP_RANK_SELF reply)
    {
        switch (reply.ArenaType)
        {
            case EM_ARENA_TYPE.EArenaPeak:
                PeakRankData = reply;
                Peak.UpdateMaxPoint((int)reply.Point);
                ResetClassId();
                break;
            case EM_ARENA_TYPE.EArenaShowdown:
                ShowdownRankData = reply;
                ShowPointRankChange = true;
                break;
            case EM_ARENA_TYPE.EArenaPlunder:
                Raids.GetPlunderSeasonStartTime(); // a new season would take what it finds here
                PlunderRankData = reply;
                Raids.ShowPointRankChange = true;
                Raids.UpdateMaxPoint((int)reply.Point);
                ResetClassId();
                break;
        }
        Post(SysMessageTypes.SMT_Arena_RefreshSelfRank);
    }

    /// <summary>The player has risen into the upper arena of the sky.</summary>
    private void ON_MSG_NOTICE_ARENA_OPEN_ADVANCED(MSG_NOTICE_ARENA_OPEN_ADVANCED notice)
    {
        Peak.OpenPeakArena(notice);
        PeakRankData?.Point = (uint)notice.SeasonPoint;
        ResetClassId();
        PlayerSys.GetInstance().GetPlayerData().SkyArenaLowToHigh = true;
        Post(SysMessageTypes.SMT_Arena_NoticePeakArenaOpen);
    }
}

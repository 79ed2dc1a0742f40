using ArenaMsg;

namespace Vantor.Sys.Arena;

/// <content>The part for the player's rank, points and tier in each arena.</content>
public sealed partial class ArenaSys
{
    /// <summary>What <see cref="GetClassId"/> returns for the lowest tier of the Peak Arena. The raid tiers count from 0.</summary>
    private const int _firstPeakTier = 1000;

    private MSG_RESP_RANK_SELF? PeakRankData;
    private MSG_RESP_RANK_SELF? ShowdownRankData;
    private MSG_RESP_RANK_SELF? PlunderRankData;

    /// <summary>The tier that <see cref="GetClassId"/> returns; 0 if it has to be calculated first.</summary>
    private int _ClassId;

    /// <summary>Whether the player hasn't seen their new points and rank in the showdown yet.</summary>
    public bool ShowPointRankChange { get; set; }

    /// <summary>Returns the player's points and rank in the showdown; null until the server has sent them.</summary>
    public MSG_RESP_RANK_SELF? GetShowdownRankData() => ShowdownRankData;

    /// <summary>Returns the player's points and rank in the Peak Arena; null until the server has sent them.</summary>
    public MSG_RESP_RANK_SELF? GetPeakRankData() => PeakRankData;

    /// <summary>Returns the player's points and rank in raids; null until the server has sent them.</summary>
    public MSG_RESP_RANK_SELF? GetPlunderRankData() => PlunderRankData;

    /// <summary>Returns the player's points in the Peak Arena for EArenaPeak, and in raids for all other types.</summary>
    public int GetPoint(EM_ARENA_TYPE ArenaType) => ArenaType == EM_ARENA_TYPE.EArenaPeak ? (int)(PeakRankData?.Point ?? 0) : Raids.SeasonPoint;

    /// <summary>
    /// Sets the points and the rank in <see cref="GetPlunderRankData"/> to 0, because a new season has begun. <see cref="GetPoint"/> only changes when the
    /// server sends new points.
    /// </summary>
    public void ResetPlunderRankData()
    {
        PlunderRankData?.Point = 0;
        PlunderRankData?.Ranking = 0;
        _ClassId = 0;
    }

    /// <summary>Returns the player's tier: from 0 in raids, from 1000 in the Peak Arena.</summary>
    public int GetClassId()
    {
        if (_ClassId == 0)
        {
            ResetClassId();
        }
        return _ClassId;
    }

    /// <summary>Recalculates the player's tier. Call it when the points have changed or the Peak Arena has opened to the player.</summary>
    public void ResetClassId() => _ClassId = PeakTier is { } peak ? _firstPeakTier + peak : Raids.GetClassInfo().ClassId;

    /// <summary>Returns the player's tier for display, from 0. The tiers of the Peak Arena follow directly after those of raids.</summary>
    public int GetClassId2() => PeakTier is { } peak ? _ArenaInfoMgr.GetPlunderArenaClassInfoCount() + peak : Raids.GetClassInfo().ClassId;

    /// <summary>Requests the player's own points and rank (ERtSelf) or the ranking of all players (ERtWorld).</summary>
    public void RequestRanking(eRankType RankType, EM_ARENA_TYPE ArenaType) =>
        Send(new MSG_REQUEST_RANKING { RankType = RankType, ArenaType = ArenaType });

    /// <summary>The player's tier in the Peak Arena, from 0; null while it is closed to the player.</summary>
    private int? PeakTier => PeakRankData is { } standing && Peak.GetPeakArenaData() is { IsOpen: true }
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
                Raids.GetPlunderSeasonStartTime(); // resets the old points and rank if a new season has begun, before the new ones are stored
                PlunderRankData = reply;
                Raids.ShowPointRankChange = true;
                Raids.UpdateMaxPoint((int)reply.Point);
                ResetClassId();
                break;
        }
        Post(SysMessageTypes.SMT_Arena_RefreshSelfRank);
    }

    /// <summary>Handles the player's promotion from raids to the Peak Arena.</summary>
    private void ON_MSG_NOTICE_ARENA_OPEN_ADVANCED(MSG_NOTICE_ARENA_OPEN_ADVANCED notice)
    {
        Peak.OpenPeakArena(notice);
        PeakRankData?.Point = (uint)notice.SeasonPoint;
        ResetClassId();
        PlayerSys.GetInstance().GetPlayerData().SkyArenaLowToHigh = true; // SkyArenaViewPanel, the screen of both arenas, then shows the promotion
        Post(SysMessageTypes.SMT_Arena_NoticePeakArenaOpen);
    }
}

using ArenaMsg;
using Vantor.Data.Scheme.Info;

namespace Vantor.LocalServices;

/// <summary>The peak arena. So far it has only its seasons.</summary>
internal sealed class PeakArea(Session session) : SeasonArea(session)
{
    protected override EM_ARENA_TYPE Kind => EM_ARENA_TYPE.EArenaPeak;

    protected override int Days => Tables.Get<PeakArenaInfo>().aPeakArenaBaseInfo.Duration;

    protected override long LastSeason => Player.PeakArena.StartTime;

    protected override void BeginSeason(long start)
    {
        Player.PeakArena = new() { StartTime = start, IsOpen = Player.PeakArena.IsOpen };
        Player.PeakPoint = 0;
    }

    public override void SetPoints(int points)
    {
        Player.PeakPoint = points;
        Player.PeakArena.MaxSeasonPoint = Math.Max(Player.PeakArena.MaxSeasonPoint, points);
        TellSeason();
    }

    protected override void TellSeason() => Send(Player.PeakArena);
}

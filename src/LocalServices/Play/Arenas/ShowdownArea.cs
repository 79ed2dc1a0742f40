using ArenaMsg;
using Vantor.Data.Scheme.Info;

namespace Vantor.LocalServices;

/// <summary>The showdown: the player challenges others from a list, a few times a day.</summary>
internal sealed class ShowdownArea(Session session) : SeasonArea(session)
{
    private ArenaBaseInfo Rules => Tables.Get<ArenaInfo>().BaseInfo;

    protected override EM_ARENA_TYPE Kind => EM_ARENA_TYPE.EArenaShowdown;

    protected override int Days => Rules.Duration;

    protected override long LastSeason => Player.Showdown.StartTime;

    protected override void BeginSeason(long start)
    {
        Player.Showdown = new() { StartTime = start, RemainFightCount = (uint)Rules.MaxNum };
        Player.ShowdownPoint = 0;
    }

    public override void SetPoints(int points) => Player.ShowdownPoint = points;

    protected override void TellSeason() => Send(Player.Showdown);
}

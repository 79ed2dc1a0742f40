using ArenaMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The player's seasons before the clock leapt. Null while the clock is certain to be right.</summary>
    public Seasons? BeforeLeap { get; set; }

    /// <summary>
    /// Keeps a copy of the player's seasons while the clock may be wrong, and restores those that have ended too early. To be called before a season
    /// ends.
    /// </summary>
    internal void ProtectSeasons(ServerClock clock)
    {
        if (clock.HasLeapt)
        {
            BeforeLeap ??= Seasons.Of(this, clock.Seconds);
            return;
        }
        if (BeforeLeap?.LeaptTo > clock.Seconds)
        {
            BeforeLeap.GiveBack(this);
        }
        BeforeLeap = null;
    }

    /// <summary>Everything that ends with a season of raids, the showdown, the peak arena or the activity pass, or with a week of events.</summary>
    /// <param name="LeaptTo">The time that the clock showed when this was saved.</param>
    public sealed record Seasons(
        long LeaptTo,
        ST_REWARD_TOKEN Pass,
        MSG_DBSERVER_ARENA_PLUNDER_INFO Raids,
        ST_ARENA_REWARD_TOKEN RaidPass,
        MSG_DBSERVER_ARENA_INFO Showdown,
        int ShowdownPoint,
        Dictionary<long, int> ShowdownDays,
        long ShowdownDay,
        MSG_DBSERVER_ARENA_PEAK_INFO Peak,
        int PeakPoint,
        ST_TOP_ARENA_REWARD_TOKEN PeakPass,
        EventRound Events)
    {
        internal static Seasons Of(PlayerState player, long now) => new(
            now,
            player.Pass.Clone(),
            player.PlunderArena.Clone(),
            player.RaidPass.Clone(),
            player.Showdown.Clone(),
            player.ShowdownPoint,
            new(player.ShowdownDays),
            player.ShowdownDay,
            player.PeakArena.Clone(),
            player.PeakPoint,
            player.PeakPass.Clone(),
            player.Events); // not cloned: each week has its own object

        /// <summary>
        /// Restores the seasons that the wrong clock has ended. The others keep what has happened since, and bought passes stay bought.
        /// </summary>
        internal void GiveBack(PlayerState player)
        {
            if (player.Pass.StartTm != Pass.StartTm)
            {
                Pass.PayRewardFlag |= player.Pass.PayRewardFlag & PassFlags.IsOpen;
                player.Pass = Pass;
            }
            if (player.PlunderArena.StartTime != Raids.StartTime)
            {
                RaidPass.PayRewardFlag |= player.RaidPass.PayRewardFlag & PassFlags.IsOpen;
                (player.PlunderArena, player.RaidPass) = (Raids, RaidPass);
            }
            if (player.Showdown.StartTime != Showdown.StartTime)
            {
                (player.Showdown, player.ShowdownPoint, player.ShowdownDays, player.ShowdownDay) = (Showdown, ShowdownPoint, ShowdownDays, ShowdownDay);
            }
            if (player.PeakArena.StartTime != Peak.StartTime)
            {
                PeakPass.PayRewardFlag |= player.PeakPass.PayRewardFlag & PassFlags.IsOpen;
                (player.PeakArena, player.PeakPoint, player.PeakPass, player.PeakAward) = (Peak, PeakPoint, PeakPass, null);
            }
            if (player.Events.Begin != Events.Begin)
            {
                player.Events = Events;
                Events.Guests.Clear(); // the wrong clock has ended their visits, so they can be invited again
            }
        }
    }
}

using System.Text.Json.Serialization;
using ArenaMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>Copy of the player's seasons from before the machine's clock jumped ahead. Null while the clock is certain to be right.</summary>
    [JsonPropertyName("BeforeLeap")]
    public Seasons? SeasonsBeforeClockJump { get; set; }

    /// <summary>
    /// Copies the player's seasons while the clock may be wrong. Once it is right again, restores those that have ended too early. To be called before a
    /// season ends.
    /// </summary>
    internal void ProtectSeasons(ServerClock clock)
    {
        if (clock.HasJumpedAhead)
        {
            SeasonsBeforeClockJump ??= Seasons.Of(this, clock.Seconds);
            return;
        }
        if (SeasonsBeforeClockJump?.SavedAt > clock.Seconds)
        {
            SeasonsBeforeClockJump.RestoreTo(this);
        }
        SeasonsBeforeClockJump = null;
    }

    /// <summary>Everything that ends with a season of raids, the showdown, the peak arena or the activity pass, or with a week of events.</summary>
    /// <param name="SavedAt">The time that the wrong clock showed when this copy was made.</param>
    public sealed record Seasons(
        [property: JsonPropertyName("LeaptTo")] long SavedAt,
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
        EventWeek Events)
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
        /// Restores the seasons that the wrong clock has ended. Those that haven't ended keep what has happened since, and bought passes stay bought.
        /// </summary>
        internal void RestoreTo(PlayerState player)
        {
            if (player.Pass.StartTm != Pass.StartTm)
            {
                Pass.PayRewardFlag |= player.Pass.PayRewardFlag & PassFlags.PremiumUnlocked;
                player.Pass = Pass;
            }
            if (player.PlunderArena.StartTime != Raids.StartTime)
            {
                RaidPass.PayRewardFlag |= player.RaidPass.PayRewardFlag & PassFlags.PremiumUnlocked;
                (player.PlunderArena, player.RaidPass) = (Raids, RaidPass);
            }
            if (player.Showdown.StartTime != Showdown.StartTime)
            {
                (player.Showdown, player.ShowdownPoint, player.ShowdownDays, player.ShowdownDay) = (Showdown, ShowdownPoint, ShowdownDays, ShowdownDay);
            }
            if (player.PeakArena.StartTime != Peak.StartTime)
            {
                PeakPass.PayRewardFlag |= player.PeakPass.PayRewardFlag & PassFlags.PremiumUnlocked;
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

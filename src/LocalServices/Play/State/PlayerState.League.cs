using LeagueMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for the league, which ranks all players by power each week.</content>
public sealed partial class PlayerState
{
    /// <summary>Start of the league's week in which the player was last online, in seconds of the server clock; 0 if there was none.</summary>
    public long LeagueStart { get; set; }

    /// <summary>Reward for the player's rank in the week before <see cref="LeagueStart"/>; null if there was none.</summary>
    public GOT_REWARDS? LeagueReward { get; set; }

    /// <summary>Whether the player already has the reward for the week of <see cref="LeagueStart"/>, because the device's clock was ahead.</summary>
    public bool IsLeagueWeekPaid { get; set; }
}

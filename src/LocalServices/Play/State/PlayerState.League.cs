using LeagueMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for the league.</content>
public sealed partial class PlayerState
{
    /// <summary>Start of the league's week in which the player was last online; 0 if there was none.</summary>
    public long LeagueStart { get; set; }

    /// <summary>Reward for the player's rank in the week before; null if there was none.</summary>
    public GOT_REWARDS? LeagueReward { get; set; }

    /// <summary>Whether the player has already got the reward for this week, since it ended too early by a wrong clock. Usually false.</summary>
    public bool IsLeagueWeekPaid { get; set; }
}

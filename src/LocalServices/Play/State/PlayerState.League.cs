using LeagueMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>When the week of the league began in which the player was last; 0 for none.</summary>
    public long LeagueStart { get; set; }

    /// <summary>For his place in the week before. Null if he had none.</summary>
    public GOT_REWARDS? LeagueReward { get; set; }
}

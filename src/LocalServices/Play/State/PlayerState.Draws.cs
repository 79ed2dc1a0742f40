using RaceGiftMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for card draws, which can bring heroes.</content>
public sealed partial class PlayerState
{
    /// <summary>Today's card draws, and the progress towards the rewards for drawing.</summary>
    public MSG_DBSERVER_RACE_GIFT_INFO Draws { get; set; } = new();

    /// <summary>The day for which the daily draws are counted, in days of the server clock.</summary>
    public long DrawDay { get; set; }

    /// <summary>Number of draws since the last hero. After a certain number, the next draw always brings one.</summary>
    public int DrawsWithoutHero { get; set; }
}

using RaceGiftMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for hero draws.</content>
public sealed partial class PlayerState
{
    public MSG_DBSERVER_RACE_GIFT_INFO Draws { get; set; } = new();

    /// <summary>The day for which the daily draws are counted.</summary>
    public long DrawDay { get; set; }

    public int DrawsWithoutHero { get; set; }
}

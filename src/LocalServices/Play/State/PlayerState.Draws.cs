using RaceGiftMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    public MSG_DBSERVER_RACE_GIFT_INFO Draws { get; set; } = new();

    /// <summary>The day that the daily counts belong to.</summary>
    public long DrawDay { get; set; }

    public int DrawsWithoutHero { get; set; }
}

using GuildQuestMsg;
using GuildWishMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for the guild.</content>
public sealed partial class PlayerState
{
    /// <summary>Today's cards of the guild's divination, and the card that the player has drawn, which brings a reward.</summary>
    public MSG_RESP_DIVINATION_LOAD Divination { get; set; } = new();

    /// <summary>How many wishes the player has made in the guild today, and how many are allowed.</summary>
    public MSG_RESP_GWISH_LOAD Wishes { get; set; } = new();
}

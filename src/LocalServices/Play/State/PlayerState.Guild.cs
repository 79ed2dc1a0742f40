using GuildQuestMsg;
using GuildWishMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The day's cards of the guild's divination, and the one that the player has drawn.</summary>
    public MSG_RESP_DIVINATION_LOAD Divination { get; set; } = new();

    /// <summary>The player's number of wishes in the guild today.</summary>
    public MSG_RESP_GWISH_LOAD Wishes { get; set; } = new();
}

using GuildQuestMsg;
using GuildWishMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The day's cards, and the one that the player has drawn.</summary>
    public MSG_RESP_DIVINATION_LOAD Divination { get; set; } = new();

    /// <summary>How often the player has wished for something today.</summary>
    public MSG_RESP_GWISH_LOAD Wishes { get; set; } = new();
}

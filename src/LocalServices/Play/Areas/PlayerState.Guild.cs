using GuildQuestMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The day's cards, and the one that the player has drawn.</summary>
    public MSG_RESP_DIVINATION_LOAD Divination { get; set; } = new();
}

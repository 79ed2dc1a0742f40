using QuestMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for orders on which heroes are sent.</content>
public sealed partial class PlayerState
{
    /// <summary>The orders on which heroes can be sent. If the prestige is 0, the player hasn't got any yet.</summary>
    public REWARD_ORDER_INFO Bounties { get; set; } = new();

    /// <summary>Orders of <see cref="Bounties"/> that are missing in the table. They return when the table has them again.</summary>
    public List<REWARD_ORDER_QUEST> UnknownOrders { get; set; } = [];
}

using QuestMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for kingdom orders: tasks on which heroes are away for some hours. Purchases are in <see cref="Orders"/>.</content>
public sealed partial class PlayerState
{
    /// <summary>The player's current orders, and the player's prestige, which determines the number of orders.</summary>
    public REWARD_ORDER_INFO Bounties { get; set; } = new();

    /// <summary>Orders of <see cref="Bounties"/> that are missing in the table after an update. They return when the table has them again.</summary>
    public List<REWARD_ORDER_QUEST> UnknownOrders { get; set; } = [];
}

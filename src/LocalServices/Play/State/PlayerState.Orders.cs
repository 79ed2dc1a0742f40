using System.Text.Json.Serialization;
using QuestMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for kingdom orders: quests on which heroes are away for some hours.</content>
public sealed partial class PlayerState
{
    /// <summary>The player's current orders, and the player's prestige, which determines the number of orders.</summary>
    [JsonPropertyName("Bounties")] // the name in files of earlier versions
    public REWARD_ORDER_INFO KingdomOrders { get; set; } = new();

    /// <summary>Kingdom orders that are missing in the table after an update. They return when the table has them again.</summary>
    public List<REWARD_ORDER_QUEST> UnknownOrders { get; set; } = [];
}

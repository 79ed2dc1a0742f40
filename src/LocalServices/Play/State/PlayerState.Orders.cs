using QuestMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The orders on which heroes can be sent. If the prestige is 0, the player hasn't got any yet.</summary>
    public REWARD_ORDER_INFO Bounties { get; set; } = new();
}

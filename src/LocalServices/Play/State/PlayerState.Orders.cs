using QuestMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The bounties on which heroes can be sent. Prestige 0: none were given yet.</summary>
    public REWARD_ORDER_INFO Bounties { get; set; } = new();
}

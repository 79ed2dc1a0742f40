using RewardBarMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The points that the last raid has brought or cost. 0 once an advert has changed them.</summary>
    public int LastRaid { get; set; }

    /// <summary>The boxes won in raids, as the client is told of them.</summary>
    public MSG_RESP_REWARD_BAR_LOAD RewardBar { get; set; } = new();
}

using RewardBarMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A place for a box, and what lies there.</summary>
public sealed class RewardBarData
{
    public uint SlotId { get; set; }

    public uint ItemId { get; set; }

    public BAR_STATUS Status { get; set; }

    /// <summary>When an opening box is open, in seconds of the server clock; 0 for others.</summary>
    public ulong ExpiresAt { get; set; }
}

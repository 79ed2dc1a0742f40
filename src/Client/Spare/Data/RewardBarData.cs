using RewardBarMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A slot for a reward box from a raid or the Peak Arena, and the box in it.</summary>
public sealed class RewardBarData
{
    public uint SlotId { get; set; }

    public uint ItemId { get; set; }

    public BAR_STATUS Status { get; set; }

    /// <summary>Server time in seconds when the box will be open; 0 unless the box is being opened.</summary>
    public ulong ExpiresAt { get; set; }
}

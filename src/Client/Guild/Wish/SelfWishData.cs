using Google.Protobuf.Collections;

namespace Vantor.Sys.Guild;

/// <summary>The player's part in his guild's wishes. The maps go by the number of a wish.</summary>
public sealed class SelfWishData
{
    /// <summary>The board has something for the player unless this is 0.</summary>
    public uint HintFlag { get; set; }

    public ulong ResetAt { get; set; }

    /// <summary>Wishes that the player has made today.</summary>
    public int UsedNum { get; set; }

    public int TotalNum { get; set; }

    public MapField<uint, ulong> SelfPublishMap { get; set; } = [];

    public MapField<uint, ulong> SelfLikeMap { get; set; } = [];

    public MapField<uint, ulong> SelfGiftMap { get; set; } = [];
}

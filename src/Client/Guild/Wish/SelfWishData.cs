using Google.Protobuf.Collections;

namespace Vantor.Sys.Guild;

/// <summary>The player's own wishes, likes and gifts. The maps have the id of a wish as key and the time as value.</summary>
public sealed class SelfWishData
{
    /// <summary>Not 0 if the wish board has something new for the player.</summary>
    public uint HintFlag { get; set; }

    public ulong ResetAt { get; set; }

    /// <summary>Wishes that the player has made today.</summary>
    public int UsedNum { get; set; }

    public int TotalNum { get; set; }

    public MapField<uint, ulong> SelfPublishMap { get; set; } = [];

    public MapField<uint, ulong> SelfLikeMap { get; set; } = [];

    public MapField<uint, ulong> SelfGiftMap { get; set; } = [];
}

using Google.Protobuf.Collections;

namespace Vantor.Sys.Guild;

/// <summary>The player's own wishes, likes and gifts. The maps contain, by the id of the wish, when it was made, liked or given to, in server seconds.</summary>
public sealed class SelfWishData
{
    /// <summary>Not 0 if the wish board has something new for the player.</summary>
    public uint HintFlag { get; set; }

    /// <summary>When the number of wishes is reset, in server seconds.</summary>
    public ulong ResetAt { get; set; }

    /// <summary>Wishes that the player has made today.</summary>
    public int UsedNum { get; set; }

    /// <summary>Wishes that the player can make a day.</summary>
    public int TotalNum { get; set; }

    public MapField<uint, ulong> SelfPublishMap { get; set; } = [];

    public MapField<uint, ulong> SelfLikeMap { get; set; } = [];

    public MapField<uint, ulong> SelfGiftMap { get; set; } = [];
}

using Google.Protobuf.Collections;

namespace Vantor.Sys.Guild;

/// <summary>What the player has done on the guild's wish board: wishes, likes and gifts.</summary>
public sealed class SelfWishData
{
    /// <summary>Not 0 if the wish board has wishes that the player can like. Set to 0 when the player opens the board.</summary>
    public uint HintFlag { get; set; }

    /// <summary>When the number of wishes is reset, in seconds of the server clock.</summary>
    public ulong ResetAt { get; set; }

    /// <summary>Wishes that the player has made today.</summary>
    public int UsedNum { get; set; }

    /// <summary>Wishes that the player can make a day.</summary>
    public int TotalNum { get; set; }

    /// <summary>The player's own wishes, by id. The values are times, which aren't used.</summary>
    public MapField<uint, ulong> SelfPublishMap { get; set; } = [];

    /// <summary>The wishes that the player has liked, by id. The values are times, which aren't used.</summary>
    public MapField<uint, ulong> SelfLikeMap { get; set; } = [];

    /// <summary>The wishes for which the player has given fragments, by id. The values are times, which aren't used.</summary>
    public MapField<uint, ulong> SelfGiftMap { get; set; } = [];
}

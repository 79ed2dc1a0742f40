using System.Text.Json.Serialization;
using ShopMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for the mall with its shops, and for the local store, which replaces the app store.</content>
public sealed partial class PlayerState
{
    /// <summary>All purchases of the player in the local store.</summary>
    public List<StoreOrder> Orders { get; set; } = [];

    /// <summary>What each shop of the mall offers to the player now, by the value of SHOP_TYPE.</summary>
    public Dictionary<int, SHOP_INFO> Shops { get; set; } = [];

    /// <summary>The activity pass for the current season.</summary>
    public ST_REWARD_TOKEN Pass { get; set; } = new();

    /// <summary>The pass for the current season of the Sky Arena, where players raid islands.</summary>
    public ST_ARENA_REWARD_TOKEN RaidPass { get; set; } = new();

    /// <summary>The pass for the current season of the Peak Arena.</summary>
    public ST_TOP_ARENA_REWARD_TOKEN PeakPass { get; set; } = new();

    /// <summary>The day for which <see cref="PassDayPoints"/> counts points, in days of the server clock.</summary>
    public long PassDay { get; set; }

    /// <summary>Points for <see cref="Pass"/> from collecting resources and upgrading on <see cref="PassDay"/>, up to a daily limit.</summary>
    [JsonPropertyName("PassWork")] // the name in files of earlier versions
    public int PassDayPoints { get; set; }

    /// <summary>When each special offer was last shown to the player, in seconds of the server clock, by the offer's id.</summary>
    public Dictionary<int, long> Offered { get; set; } = [];
}

/// <summary>A purchase in the local store, identified by its number.</summary>
public sealed record StoreOrder(string Number, int Product)
{
    public bool IsDelivered { get; set; }

    /// <summary>When the purchase was made, in seconds of the server clock; 0 for purchases that an earlier version of the game saved.</summary>
    public long Time { get; set; }
}

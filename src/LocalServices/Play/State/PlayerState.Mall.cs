using ShopMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>All that the store has sold to the player.</summary>
    public List<StoreOrder> Orders { get; set; } = [];

    /// <summary>The goods on offer, by shop.</summary>
    public Dictionary<int, SHOP_INFO> Shops { get; set; } = [];

    public ST_REWARD_TOKEN Pass { get; set; } = new();

    /// <summary>For the season of raids that runs.</summary>
    public ST_ARENA_REWARD_TOKEN RaidPass { get; set; } = new();

    /// <summary>For the season in the peak arena that runs.</summary>
    public ST_TOP_ARENA_REWARD_TOKEN PeakPass { get; set; } = new();

    /// <summary>The last day on which work on the base has counted for the pass, and how much.</summary>
    public long PassDay { get; set; }

    public int PassWork { get; set; }

    /// <summary>By triggered gift: when it was last offered.</summary>
    public Dictionary<int, long> Offered { get; set; } = [];
}

/// <summary>A purchase in the store, known by its number.</summary>
public sealed record StoreOrder(string Number, int Product)
{
    public bool IsDelivered { get; set; }

    /// <summary>Seconds. Older orders have none.</summary>
    public long Time { get; set; }
}

using ItemMsg;
using ShopMsg;

namespace Vantor.LocalServices;

/// <summary>What the shops sell, from shops.json.</summary>
public sealed class Goods
{
    public SHOP_TYPE Shop { get; set; }

    /// <summary>The number of the feature that opens the shop; 0 for none.</summary>
    public int Feature { get; set; }

    /// <summary>The buyer chooses how many; otherwise he buys all that is left.</summary>
    public bool ByUnits { get; set; }

    public Shelf? Daily { get; set; }

    public Shelf? Weekly { get; set; }

    public Shelf? Monthly { get; set; }

    public sealed class Shelf
    {
        /// <summary>So many of the goods are on offer at a time, for players of a high level.</summary>
        public int Number { get; set; }

        public Good[] Goods { get; set; } = [];

        /// <summary>A choice for the places that are empty, in the order of the file.</summary>
        /// <param name="offered">What stands there already.</param>
        /// <param name="level">The buyer's.</param>
        public IEnumerable<SHOP_ITEM> Choose(IReadOnlyCollection<SHOP_ITEM> offered, int places, uint level)
        {
            var others = Array.FindAll(Goods, good => good.Level <= level && offered.All(known => known.Item.ItemId != good.Item));
            var chosen = Enumerable.Range(0, others.Length).OrderBy(static _ => Random.Shared.Next()).Take(places - offered.Count).Order();
            return chosen.Select((good, place) => others[good].ToItem((uint)(offered.Count + place) + 1)).ToList();
        }
    }

    /// <param name="Cost">The resource that pays: its type, negated.</param>
    /// <param name="Price">Of one.</param>
    /// <param name="Discount">In percent, only shown: the price has it already.</param>
    /// <param name="Level">Players of a lower level aren't offered it.</param>
    public sealed record Good(uint Item, uint Count, int Cost, int Price, uint Discount = 0, uint Level = 0)
    {
        public SHOP_ITEM ToItem(uint place) => new()
        {
            Item = new ITEM_INFO { ItemId = Item, Count = Count },
            Cost = new RESOURCE_INFO { ResourceType = -Cost, Count = Price },
            ListId = place,
            Discount = Discount,
        };
    }
}

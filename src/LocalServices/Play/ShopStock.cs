using ItemMsg;
using ShopMsg;

namespace Vantor.LocalServices;

/// <summary>A shop and what it sells, from shops.json.</summary>
public sealed class ShopStock
{
    public SHOP_TYPE Shop { get; set; }

    /// <summary>Number of the feature that must be available to the player before the shop opens; 0 for none.</summary>
    public int Feature { get; set; }

    /// <summary>Whether buyers choose how many pieces of an item they buy. Otherwise they buy all pieces at once.</summary>
    public bool CanChooseCount { get; set; }

    /// <summary>Items that are replaced every day; null if there are none.</summary>
    public Shelf? Daily { get; set; }

    public Shelf? Weekly { get; set; }

    public Shelf? Monthly { get; set; }

    /// <summary>Items of a shop that are replaced at the same time: every day, week or month.</summary>
    public sealed class Shelf
    {
        /// <summary>Number of slots, each with an item for sale. Players of low levels can't use all of them.</summary>
        public int Number { get; set; }

        public Good[] Goods { get; set; } = [];

        /// <summary>Chooses random items for the empty slots. Returns them in the order of <see cref="Goods"/>.</summary>
        /// <param name="offered">Items that are already on offer.</param>
        /// <param name="slots">Number of slots, including those that are filled.</param>
        /// <param name="level">The buyer's level.</param>
        public IEnumerable<SHOP_ITEM> Choose(IReadOnlyCollection<SHOP_ITEM> offered, int slots, uint level)
        {
            var available = Array.FindAll(Goods, good => good.Level <= level && offered.All(item => item.Item.ItemId != good.Item));
            var chosenIndexes = Enumerable.Range(0, available.Length).OrderBy(static _ => Random.Shared.Next()).Take(slots - offered.Count).Order();
            return chosenIndexes.Select((index, number) => available[index].ToItem(slot: (uint)(offered.Count + number) + 1)).ToList();
        }
    }

    /// <summary>An item for sale, with its price.</summary>
    /// <param name="Count">Number of pieces.</param>
    /// <param name="Cost">Item id of the resource to pay with, such as -1 for gold.</param>
    /// <param name="Price">Price of one piece.</param>
    /// <param name="Discount">Discount in percent. It is only shown: the price already includes it.</param>
    /// <param name="Level">The lowest level at which players are offered the item.</param>
    public sealed record Good(uint Item, uint Count, int Cost, int Price, uint Discount = 0, uint Level = 0)
    {
        public SHOP_ITEM ToItem(uint slot) => new()
        {
            Item = new ITEM_INFO { ItemId = Item, Count = Count },
            Cost = new RESOURCE_INFO { ResourceType = -Cost, Count = Price },
            ListId = slot,
            Discount = Discount,
        };
    }
}

using ShopMsg;

namespace Vantor.UI.Shop;

/// <summary>One of a shop's goods.</summary>
/// <param name="SoltId">Its number for the server.</param>
/// <param name="IsByUnits">The player says how many he buys. Else he buys all that are left.</param>
public sealed record Local_ShopItem(SHOP_TYPE Shop, MENU_TYPE Menu, uint SoltId, SHOP_ITEM Good, bool IsByUnits)
{
    public int ItemId => (int)Good.Item.ItemId;

    public long Price => Good.Cost.Count;

    /// <summary>What the player has of that which it costs.</summary>
    public long Balance => PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)Good.Cost.ResourceType];

    public uint Left => Good.Item.Count - Math.Min(Good.SellCount, Good.Item.Count);

    /// <summary>Its shelf shows the price of one. Those of other shops show that of all that are left.</summary>
    public bool IsShownSingly => Shop is SHOP_TYPE.StArena or SHOP_TYPE.StDiamond;

    /// <summary>How many the shelf shows. What is sold out shows what it was.</summary>
    public uint Lot => IsShownSingly ? 1 : Left > 0 ? Left : Good.Item.Count;

    /// <summary>In percent. Only goods of the day are marked down.</summary>
    public uint Discount => Menu == MENU_TYPE.MtDaily ? Good.Discount : 0;
}

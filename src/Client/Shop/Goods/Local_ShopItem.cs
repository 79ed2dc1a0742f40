using ShopMsg;

namespace Vantor.UI.Shop;

/// <summary>An item for sale in a shop.</summary>
/// <param name="Menu">Whether the shop offers the item for a day, a week or a month.</param>
/// <param name="SoltId">Number of the item's slot in the shop, for requests to the server. "Solt" is a misspelt "slot".</param>
/// <param name="CanChooseCount">Whether the player chooses how many to buy. Otherwise the player buys all that are left.</param>
public sealed record Local_ShopItem(SHOP_TYPE Shop, MENU_TYPE Menu, uint SoltId, SHOP_ITEM Good, bool CanChooseCount)
{
    public int ItemId => (int)Good.Item.ItemId;

    /// <summary>Price of one piece.</summary>
    public long Price => Good.Cost.Count;

    /// <summary>How much the player has of the resource that the item costs.</summary>
    public long Balance => PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)Good.Cost.ResourceType];

    /// <summary>Number of pieces that are still for sale.</summary>
    public uint Left => Good.Item.Count - Math.Min(Good.SellCount, Good.Item.Count);

    /// <summary>Whether the shown price is for a single piece, not for all that are left.</summary>
    public bool IsShownSingly => Shop is SHOP_TYPE.StArena or SHOP_TYPE.StDiamond;

    /// <summary>Number of pieces that the shown price is for: 1, or all that are left. For a sold-out item, the original number.</summary>
    public uint ShownCount
    {
        get
        {
            if (IsShownSingly)
            {
                return 1;
            }
            return Left > 0 ? Left : Good.Item.Count;
        }
    }

    /// <summary>Discount in percent. Only daily items have one.</summary>
    public uint Discount => Menu == MENU_TYPE.MtDaily ? Good.Discount : 0;
}

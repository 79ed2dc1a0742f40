using ShopMsg;

namespace Vantor.UI.Shop;

/// <summary>A cell with an item of a shop. Some shops show the price of a single piece, the others the price of all pieces that are left.</summary>
public sealed class ShopPanel_Item : SkinPart
{
    private const int _opensAtLevelText = 405020;
    private const int _leftText = 405262;
    private const int _percentOffText = 405035;

    private Local_ShopItem? _item;
    private Action<Local_ShopItem> _clicked = null!;

    /// <param name="clicked">Called when the player clicks the cell.</param>
    public void InitItem(Local_ShopItem item, Action<Local_ShopItem> clicked)
    {
        if (SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(item.ItemId) == null)
        {
            Log.Error($"ItemId:{item.ItemId}不存在."); // "There is no such item."
            return;
        }
        _item = item;
        _clicked = clicked;
        var isSoldOut = item.Left == 0;
        var isFree = item is { Price: 0, Shop: SHOP_TYPE.StDiamond }; // only the gem shop has free items
        var price = item.Price * item.ShownCount;
        Controls.Get("GO_Lock").SetActive(false);
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(index: 0, item.ItemId, item.IsShownSingly ? 0 : (int)item.ShownCount);
        var name = Controls.Get<Label>("Text_Name");
        name.Text = NameOf(item.ItemId);
        var left = Controls.Get<Label>("Text_RemainCount");
        left.Text = item.IsShownSingly ? Text(_leftText) + item.Left : "";
        Controls.Get("GO_Bottom").SetActive(!isFree);
        Controls.Get("Text_Free").SetActive(isFree);
        Controls.ShowWhile("Image_RedPoint", () => isFree && !isSoldOut);
        Controls.Get("GO_Mask").SetActive(isSoldOut);
        Controls.Get("GO_Discount").SetActive(item.Discount != 0);
        Controls.Get<Label>("Text_Discount").Text = Text(_percentOffText, item.Discount.ToString());
        Controls.Get<Image>("Image_Res").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small((ResourceType)item.Good.Cost.ResourceType);
        // Shops that show the price of all pieces don't mark a sold-out item as too expensive.
        var balance = isSoldOut && !item.IsShownSingly ? price : item.Balance;
        SetPurchaseState(balance, price);
    }

    /// <summary>Shows a locked slot, which opens at this level of the player.</summary>
    public void ShowLocked(int level)
    {
        _item = null;
        Controls.Get("GO_Lock").SetActive(true);
        Controls.ShowWhile("Image_RedPoint", static () => false);
        Controls.Get<Label>("Text_Limit").Text = Text(_opensAtLevelText, level.ToString());
    }

    internal static string NameOf(int item)
    {
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(item, out var name, out _);
        return name;
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(Open);

    /// <summary>Shows the price. If the player can't pay it, darkens the cell.</summary>
    private void SetPurchaseState(long balance, long price)
    {
        Controls.Get<Label>("Text_Cost").ShowPrice(price, balance);
        Controls.Get("Image_Mask").SetActive(balance < price);
    }

    private void Open()
    {
        if (_item is { Left: > 0 })
        {
            _clicked(_item);
        }
    }
}

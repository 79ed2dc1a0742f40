using System.Globalization;
using ShopMsg;
using Vantor.Sys.Shop;

namespace Vantor.UI.Shop;

/// <summary>The dialog for buying an item of a shop: either a chosen number, or all that are left.</summary>
public sealed class ShopItemTip : UIBase_Input
{
    private const int _inStockText = 405246;
    private const int _allForThisPriceText = 686059;

    private InputField _count = null!;
    private Local_ShopItem _item = null!;

    private uint Count => _item.CanChooseCount ? ParseCount(_count.Text) : _item.Left;

    private bool CanPay => _item.Balance >= _item.Price * Count;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Shop.Prefab.ShopItemTip_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        _count = Controls.Get<InputField>("InputField");
        _count.Changed.Add(OnInputValueChange);
        SetUpStepButton("Button_Add", 1, SharedTexts.IsMaximum);
        SetUpStepButton("Button_Reduce", -1, SharedTexts.IsMinimum);
        Controls.OnClick("Button_Max", EnterMaximum);
        Controls.OnClick("Button_Purchase", Buy);
        this.Hear<MSG_RESP_SHOP_ITEM_BUY>(SysMessageTypes.SMT_Shop_Buy, CloseAfterPurchase);
        this.Hear<MSG_RESP_SHOP_LOAD>(SysMessageTypes.SMT_Shop_Load, CloseIfChanged);
    }

    public void ShowItemTip(Local_ShopItem item)
    {
        _item = item;
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        var isCard = (EM_SuperType?)items.GetItemInfo(item.ItemId)?.SuperType is EM_SuperType.E_Card or EM_SuperType.E_CardShard;
        items.GetItemDesc(item.ItemId, out var name, out var description, User2: isCard); // cards have a longer description
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(index: 0, item.ItemId, (int)item.Left);
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Desc").Text = description;
        Controls.Get<Label>("Text_OwnCount").Text = Text(_inStockText) + item.Left;
        Controls.Get<Image>("Image_Res").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small((ResourceType)item.Good.Cost.ResourceType);
        Controls.Get("Image_Res").SetActive(item.Price > 0);
        Controls.Get("Text_Free").SetActive(item.Price == 0);
        Controls.Get("GO_BuyFlag").SetActive(item.CanChooseCount);
        Controls.Get("Text_All").SetActive(!item.CanChooseCount && item.Left > 1 && item.Price > 0);
        Controls.Get<Label>("Text_All").Text = Text(_allForThisPriceText, item.Left.ToString());
        _count.Text = "1";
        ShowPrice();
    }

    /// <summary>Returns the entered number, limited to what is left; 1 if the text isn't a number. Ignores minus signs.</summary>
    private uint ParseCount(string text) =>
        BigInteger.TryParse(text.Replace("-", ""), NumberStyles.None, CultureInfo.InvariantCulture, out var count) ? (uint)BigInteger.Clamp(count, 1, _item.Left) : 1;

    /// <summary>Corrects the input to a number that can be bought.</summary>
    private void OnInputValueChange(string text)
    {
        var count = ParseCount(text).ToString(CultureInfo.InvariantCulture);
        if (count != text)
        {
            _count.Text = count;
            return;
        }
        ShowPrice();
    }

    private void ShowPrice()
    {
        var price = Controls.Get<Label>("Text_Cost");
        if (_item.Price == 0)
        {
            price.Text = Text(SharedTexts.Claim);
        }
        else
        {
            price.ShowPrice(_item.Price * Count, _item.Balance);
        }
        Controls.Get<Image>("Button_Purchase").SetGrey(!CanPay);
    }

    /// <summary>Sets up a button that changes the number by 1, again and again while the player holds it down.</summary>
    /// <param name="limitText">Text id of the message for the highest or lowest number.</param>
    private void SetUpStepButton(string button, int change, int limitText)
    {
        var repeater = Controls.Get(button).AddComponent<RepeatButton>();
        repeater.onPress += ChangeCount;
        Controls.OnClick(button, () =>
        {
            if (!repeater.HasRepeated)
            {
                ChangeCount();
            }
        });

        void ChangeCount()
        {
            var count = Count + change;
            if (count < 1 || count > _item.Left)
            {
                repeater.Release(); // otherwise the message would appear again and again
                Toast(limitText);
                return;
            }
            _count.Text = count.ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Enters the highest affordable number. If the player can't pay for any, enters all that are left, to show their price.</summary>
    private void EnterMaximum()
    {
        if (Count == _item.Left && _item.Price > 0 && CanPay)
        {
            Toast(SharedTexts.IsMaximum);
        }
        var affordable = _item.Price == 0 ? _item.Left : Math.Min(_item.Left, _item.Balance / _item.Price);
        var maximum = affordable < 1 ? _item.Left : affordable;
        _count.Text = maximum.ToString(CultureInfo.InvariantCulture);
    }

    private void Buy()
    {
        if (!CanPay)
        {
            Toast(SharedTexts.TooExpensive);
            return;
        }
        ShopSys.GetInstance().RequestBuyItem(_item.Shop, _item.Menu, _item.SoltId, Count);
    }

    /// <summary>Closes the dialog after the server's answer. Ignores late answers about other items.</summary>
    private void CloseAfterPurchase(MSG_RESP_SHOP_ITEM_BUY reply)
    {
        if ((reply.Type, reply.Menu, reply.SlotId) == (_item.Shop, _item.Menu, _item.SoltId))
        {
            Close();
        }
    }

    /// <summary>
    /// Closes the dialog if the shop now has another item or price in this slot. The server would sell that, because a purchase only names the slot.
    /// </summary>
    private void CloseIfChanged(MSG_RESP_SHOP_LOAD reply)
    {
        var shop = reply.Type == _item.Shop ? reply.ShopInfo : null;
        var items = _item.Menu switch
        {
            MENU_TYPE.MtDaily => shop?.DailyShop?.ShopItem,
            MENU_TYPE.MtWeekly => shop?.WeeklyShop?.ShopItem,
            _ => shop?.MonthShop?.ShopItem,
        };
        if (items != null && !(items.TryGetValue(_item.SoltId, out var good) && good.Item.ItemId == _item.Good.Item.ItemId && Equals(good.Cost, _item.Good.Cost)))
        {
            Toast(SharedTexts.HasChanged);
            Close();
        }
    }
}

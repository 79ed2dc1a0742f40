using System.Globalization;
using Vantor.Sys.Shop;

namespace Vantor.UI.Shop;

/// <summary>Buys one of a shop's goods: as many as the player likes, or all that is left.</summary>
public sealed class ShopItemTip : UIBase_Input
{
    private const int _most = 100004;
    private const int _fewest = 100005;
    private const int _thanks = 405016;
    private const int _inStock = 405246;

    private InputField _count = null!;
    private Local_ShopItem _good = null!;
    private uint showCount;

    /// <summary>What the shop shows is old now.</summary>
    private Action _bought = null!;

    private uint Count => _good.IsByUnits ? Read(_count.Text) : _good.Lot;

    private bool CanPay => _good.Balance >= _good.Price * Count;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Shop.Prefab.ShopItemTip_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        _count = Controls.Get<InputField>("InputField");
        _count.Changed.Add(OnInputValueChange);
        Controls.OnClick("Button_Add", () => Step(1, _most));
        Controls.OnClick("Button_Reduce", () => Step(-1, _fewest));
        Controls.Get("Button_Add").AddComponent<RepeatButton>().onPress += () => Go(1);
        Controls.Get("Button_Reduce").AddComponent<RepeatButton>().onPress += () => Go(-1);
        Controls.OnClick("Button_Max", ChooseMost);
        Controls.OnClick("Button_Purchase", Buy);
        this.Hear(SysMessageTypes.SMT_Shop_Buy, On_SMT_Shop_Buy);
    }

    public void ShowItemTip(Local_ShopItem good, Action bought)
    {
        _good = good;
        _bought = bought;
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(good.ItemId, out var name, out var description);
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(0, good.ItemId, good.IsByUnits ? 0 : (int)good.Lot);
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Desc").Text = description;
        Controls.Get<Label>("Text_OwnCount").Text = Text(_inStock) + good.Left;
        Controls.Get<Image>("Image_Res").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small((ResourceType)good.Good.Cost.ResourceType);
        Controls.Get("Image_Res").SetActive(good.Price > 0);
        Controls.Get("GO_BuyFlag").SetActive(good.IsByUnits);
        _count.Text = "1";
        ShowPrice();
    }

    private uint Read(string text) =>
        BigInteger.TryParse(text.Replace("-", ""), NumberStyles.None, CultureInfo.InvariantCulture, out var count) ? (uint)BigInteger.Clamp(count, 1, _good.Left) : 1;

    /// <summary>Leaves a number in the field that can be bought.</summary>
    private void OnInputValueChange(string text)
    {
        var count = Read(text).ToString(CultureInfo.InvariantCulture);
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
        if (_good.Price == 0)
        {
            price.Text = Text(SharedTexts.Claim);
        }
        else
        {
            price.ShowPrice(_good.Price * Count, _good.Balance);
        }
        Controls.Get<Image>("Button_Purchase").SetGrey(!CanPay);
    }

    /// <param name="limit">Told at the end of the way.</param>
    private void Step(int way, int limit)
    {
        if (!Go(way))
        {
            Toast(limit);
        }
    }

    /// <returns>False at the end of the way.</returns>
    private bool Go(int way)
    {
        var count = Count + way;
        if (count < 1 || count > _good.Left)
        {
            return false;
        }
        _count.Text = count.ToString(CultureInfo.InvariantCulture);
        return true;
    }

    /// <summary>As many as there are, and as the player can pay.</summary>
    private void ChooseMost()
    {
        var most = _good.Price == 0 ? _good.Left : Math.Min(_good.Left, _good.Balance / _good.Price);
        _count.Text = Math.Max(most, 1).ToString(CultureInfo.InvariantCulture);
    }

    private void Buy()
    {
        if (!CanPay)
        {
            Toast(SharedTexts.TooExpensive);
            return;
        }
        Controls.Get<Button>("Button_Purchase").Interactable = false; // a second press would buy again
        showCount = Count;
        ShopSys.GetInstance().RequestBuyItem(_good.Shop, _good.Menu, _good.SoltId, showCount);
    }

    private void On_SMT_Shop_Buy(int Result, object? aData)
    {
        Close();
        if (Result != 0)
        {
            Toast(SharedTexts.TooExpensive);
            return;
        }
        var bought = UIMgr.instance.OpenPanel<RewardInfo>();
        bought.ShowItemList([new() { ItemId = _good.ItemId, Num = (int)showCount }], Text(_thanks), "");
        bought.OfferToOpen();
        _bought();
    }
}

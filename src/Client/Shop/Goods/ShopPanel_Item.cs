namespace Vantor.UI.Shop;

/// <summary>One of a shop's goods: what it is, what is left and what that costs.</summary>
public sealed class ShopPanel_Item : Component
{
    private const int _left = 405262;
    private const int _off = 405035;

    private static readonly Color _tooExpensive = Color.Parse("#FF8A7A");

    private ControlIndex? _controls;
    private Local_ShopItem? _good;

    public void InitItem(Local_ShopItem good, Action bought)
    {
        if (_controls == null)
        {
            _controls = Owner.Controls();
            GetComponent<Button>()!.Clicked.Add(() => Open(bought));
        }
        _good = good;
        var isSoldOut = good.Left == 0;
        _controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(0, good.ItemId, good.IsByUnits ? 0 : (int)good.Lot);
        var name = _controls.Get<Label>("Text_Name");
        name.Text = NameOf(good.ItemId);
        var left = _controls.Get<Label>("Text_RemainCount");
        left.Text = good.IsByUnits && !isSoldOut ? Text(_left) + good.Left : "";
        _controls.Get("GO_Bottom").SetActive(good.Price > 0 && !isSoldOut);
        _controls.Get("Text_Free").SetActive(good.Price == 0 && !isSoldOut);
        _controls.Get("Image_RedPoint").SetActive(good.Price == 0 && !isSoldOut);
        _controls.Get("GO_Mask").SetActive(isSoldOut);
        _controls.Get("GO_Discount").SetActive(good.Good.Discount != 0);
        _controls.Get<Label>("Text_Discount").Text = Text(_off, good.Good.Discount.ToString());
        _controls.Get<Image>("Image_Res").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small((ResourceType)good.Good.Cost.ResourceType);
        ShowPrice(_controls.Get<Label>("Text_Cost"), good, good.Lot);
    }

    /// <summary>Red if the player can't pay it.</summary>
    public static void ShowPrice(Label label, Local_ShopItem good, uint count)
    {
        var price = good.Price * count;
        label.Text = UITools.GetInstance().ShowNumber((uint)price);
        label.Color = PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)good.Good.Cost.ResourceType] >= price ? Color.White : _tooExpensive;
    }

    internal static string NameOf(int item)
    {
        Data.Scheme.Mgr.SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(item, out var name, out _);
        return name;
    }

    private void Open(Action bought)
    {
        if (_good is { Left: > 0 })
        {
            UIMgr.instance.OpenPanel<ShopItemTip>().ShowItemTip(_good, bought);
        }
    }
}

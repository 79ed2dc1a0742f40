using ItemMsg;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>One way to speed up a construction: a kind of item, or without one the end at once.</summary>
public sealed class BuildingSpeedUpItem : SkinPart
{
    /// <summary>1 while the player doesn't want to be asked again before he pays gems.</summary>
    private const string SpeedUpConfirm = "SpeedUpConfirm";

    private const int _framesARefresh = 15;
    private const int _freePicture = -1;

    /// <summary>An item that saves this many times what is left would be wasted.</summary>
    private const float _waste = 3;

    private BuildingData aBuildingData = null!;
    private ITEM_INFO? aItemData;
    private ItemInfo? aItemInfo;
    private bool ShowMulti;
    private int UseItemNum;
    private int Delay;

    /// <summary>An item of this kind has been used.</summary>
    public event Action<uint>? UserItemCallback;

    /// <param name="item">Null for the end at once.</param>
    /// <param name="showMulti">Offers to use as many as the rest of the time takes.</param>
    public void InitItem(BuildingData building, ITEM_INFO? item, bool showMulti)
    {
        aBuildingData = building;
        aItemData = item;
        ShowMulti = showMulti;
        Delay = 0;
        aItemInfo = item == null ? null : SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)item.ItemId);
        var goods = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        if (item != null)
        {
            goods.InitItem(0, (int)item.ItemId, 0);
        }
        Refresh();
    }

    protected override void Created()
    {
        Controls.OnClick("Button_UserItem", UseItem);
        Controls.OnClick("Button_UserItemMulti", UseItems);
        Controls.OnClick("Button_Free", FinishForFree);
        Controls.OnClick("Button_UserGem", FinishForGems);
    }

    protected override void Frame()
    {
        if (++Delay >= _framesARefresh)
        {
            Delay = 0;
            Refresh();
        }
    }

    private void Refresh()
    {
        var price = FinishNow.PriceOf(aBuildingData);
        Controls.Get("Image_Lock").SetActive(false);
        Controls.Get("Button_UserItem").SetActive(aItemData != null);
        Controls.Get("Button_Free").SetActive(aItemData == null && price < 1);
        Controls.Get("Button_UserGem").SetActive(aItemData == null && price >= 1);
        if (aItemData != null)
        {
            ShowItem(aItemData);
            return;
        }
        Controls.Get("Button_UserItemMulti").SetActive(false);
        ShowEnd(price);
    }

    private void ShowEnd(int price)
    {
        var goods = Controls.Get("GoodsItem").GetComponent<GoodsItem>()!;
        if (price < 1)
        {
            goods.InitWithSprite(_freePicture);
            Describe(Text(6010), "");
            return;
        }
        goods.InitItem(0, -(int)ResourceType.RT_Gem, 0);
        Controls.Get<Label>("Text_Gem").ShowPrice(price, PlayerSys.GetInstance().GetResource_Gemstone());
        Describe(Text(101002), Text(6016, UITools.GetInstance().FormateTime6(aBuildingData.SecondsLeft - UITools.GetInstance().GetFreeSpeedUpTime())));
    }

    private void ShowItem(ITEM_INFO item)
    {
        UseItemNum = aItemInfo is { value1: > 0 } ? (int)Math.Min(MathF.Floor(aBuildingData.SecondsLeft / aItemInfo.value1), item.Count) : 0;
        Controls.Get("Button_UserItemMulti").SetActive(ShowMulti && UseItemNum >= 1);
        Controls.Get<Label>("Text_Multi").Text = UseItemNum.ToString();
        Describe(Text(aItemInfo?.NameId ?? 0), Text(20125, item.Count.ToString()));
    }

    private void Describe(string name, string comment)
    {
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Comment").Text = comment;
    }

    private void UseItem()
    {
        if (aItemInfo != null && aItemInfo.value1 / aBuildingData.SecondsLeft > _waste)
        {
            Ask(150083, () => Use(1));
            return;
        }
        Use(1);
    }

    private void UseItems() => Use(UseItemNum);

    private void Use(int count)
    {
        ShowMulti = false;
        Controls.Get("Button_UserItemMulti").SetActive(false);
        UserItemCallback?.Invoke(aItemData!.ItemId);
        BuildingSys.GetInstance().UpgradeBuilding(aBuildingData.IndexId, (int)aItemData!.ItemId, count);
    }

    private void FinishForFree()
    {
        UserDataManager.GetInstance().TempValueMgr.SetInt(SpeedUpConfirm, 0);
        FinishNow.Request(aBuildingData);
    }

    private void FinishForGems()
    {
        var price = FinishNow.PriceOf(aBuildingData);
        if (price < 1)
        {
            return;
        }
        if (PlayerSys.GetInstance().GetResource_Gemstone() < price)
        {
            MessagePanelMgr.GetInstance().OfferGems();
            return;
        }
        if (UserDataManager.GetInstance().TempValueMgr.GetInt(SpeedUpConfirm, 0) == 1)
        {
            FinishNow.Request(aBuildingData);
            return;
        }
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel(Text(6073), price, (confirmed, dontAsk) =>
        {
            if (confirmed)
            {
                UserDataManager.GetInstance().TempValueMgr.SetInt(SpeedUpConfirm, dontAsk ? 1 : 0);
                FinishNow.Request(aBuildingData);
            }
        }, Text(20374));
    }

    private static void Ask(int text, Action ifSo) => MessagePanelMgr.GetInstance().Ask(Text(text), ifSo);
}

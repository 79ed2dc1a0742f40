using ItemMsg;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>A row with a way to speed up a construction: a kind of item, or finishing it at once.</summary>
public sealed class BuildingSpeedUpItem : SkinPart
{
    /// <summary>Key of the temporary value that is 1 if the player doesn't want to be asked again before paying gems.</summary>
    private const string SpeedUpConfirm = "SpeedUpConfirm";
    private const int _finishFreeText = 6010;
    private const int _timeUntilFreeText = 6016;
    private const int _ownedText = 20125;
    private const int _finishNowText = 6073;
    private const int _dontAskAgainText = 20374;
    private const int _itemWouldBeWastedText = 150083;

    private const int _framesPerRefresh = 15;

    /// <summary>Number of the picture for finishing at once without a price.</summary>
    private const int _freePicture = -1;

    /// <summary>If an item saves more than this many times the remaining time, the player is warned that it would be wasted.</summary>
    private const float _wasteFactor = 3;

    /// <summary>The building on which work is done. Its <c>EndTime</c> is the number of seconds left.</summary>
    private BuildingData aBuildingData = null!;

    /// <summary>The player's items of this kind; null in the row for finishing at once.</summary>
    private ITEM_INFO? aItemData;

    /// <summary>The kind of item. Its <c>value1</c> is how many seconds one item saves.</summary>
    private ItemInfo? aItemInfo;

    /// <summary>Whether there is a button for using several items at once.</summary>
    private bool ShowMulti;

    /// <summary>How many items the button for several items uses.</summary>
    private int UseItemNum;

    /// <summary>Number of frames since the last update.</summary>
    private int Delay;

    /// <summary>Raised when an item is used; the argument is the id of its kind.</summary>
    public event Action<uint>? UserItemCallback;

    /// <summary>Shows a way to speed up the work on a building.</summary>
    /// <param name="item">Null for finishing at once.</param>
    /// <param name="showMulti">Whether to show a button for using several items at once.</param>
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
            goods.InitItem(index: 0, (int)item.ItemId, Num: 0);
        }
        Refresh();
    }

    protected override void Created()
    {
        Controls.OnClick("Button_UserItem", UseItem);
        Controls.OnClick("Button_UserItemMulti", UseManyItems);
        Controls.OnClick("Button_Free", FinishForFree);
        Controls.OnClick("Button_UserGem", FinishForGems);
    }

    protected override void Frame()
    {
        if (++Delay >= _framesPerRefresh)
        {
            Delay = 0;
            if (aBuildingData.EndTime > 0) // otherwise the panel is closing, and the row must not offer anything else
            {
                Refresh();
            }
        }
    }

    private void Refresh()
    {
        var price = FinishNow.GetPrice(aBuildingData);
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
        ShowFinishNow(price);
    }

    private void ShowFinishNow(int price)
    {
        var goods = Controls.Get("GoodsItem").GetComponent<GoodsItem>()!;
        if (price < 1)
        {
            goods.InitWithSprite(_freePicture);
            ShowTexts(Text(_finishFreeText), "");
            return;
        }
        goods.InitItem(index: 0, -(int)ResourceType.RT_Gem, Num: 0); // a negative item id stands for a resource
        Controls.Get<Label>("Text_Gem").ShowPrice(price, PlayerSys.GetInstance().GetResource_Gemstone());
        ShowTexts(
            Text(SharedTexts.Gems),
            Text(_timeUntilFreeText, UITools.GetInstance().FormateTime6(aBuildingData.EndTime - UITools.GetInstance().GetFreeSpeedUpTime())));
    }

    private void ShowItem(ITEM_INFO item)
    {
        UseItemNum = aItemInfo is { value1: > 0 } ? (int)Math.Min(MathF.Floor(aBuildingData.EndTime / aItemInfo.value1), item.Count) : 0;
        Controls.Get("Button_UserItemMulti").SetActive(ShowMulti && UseItemNum >= 1);
        Controls.Get<Label>("Text_Multi").Text = UseItemNum.ToString();
        ShowTexts(Text(aItemInfo?.NameId ?? 0), Text(_ownedText, item.Count.ToString()));
    }

    private void ShowTexts(string name, string comment)
    {
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Comment").Text = comment;
    }

    /// <summary>Uses an item. Asks first if most of its effect would be wasted.</summary>
    private void UseItem()
    {
        if (aItemInfo != null && aItemInfo.value1 / aBuildingData.EndTime > _wasteFactor)
        {
            AskPlayer(_itemWouldBeWastedText, () => UseItems(1));
            return;
        }
        UseItems(1);
    }

    private void UseManyItems() => UseItems(UseItemNum);

    private void UseItems(int count)
    {
        ShowMulti = false; // until the server has answered; the panel then fills this row again
        Controls.Get("Button_UserItemMulti").SetActive(false);
        UserItemCallback?.Invoke(aItemData!.ItemId);
        BuildingSys.GetInstance().UpgradeBuilding(aBuildingData.IndexId, (int)aItemData!.ItemId, count);
    }

    private void FinishForFree()
    {
        UserDataManager.GetInstance().TempValueMgr.SetInt(SpeedUpConfirm, 0); // from now on, the player is asked again before paying gems
        FinishNow.Request(aBuildingData);
    }

    /// <summary>Finishes the work for gems. Asks first, unless the player has turned the question off.</summary>
    private void FinishForGems()
    {
        var price = FinishNow.GetPrice(aBuildingData);
        if (price < 1)
        {
            return;
        }
        if (PlayerSys.GetInstance().GetResource_Gemstone() < price)
        {
            MessagePanelMgr.GetInstance().OfferGems();
            return;
        }
        var isQuestionOff = UserDataManager.GetInstance().TempValueMgr.GetInt(SpeedUpConfirm, 0) == 1;
        if (isQuestionOff)
        {
            FinishNow.Request(aBuildingData);
            return;
        }
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel(Text(_finishNowText), price, (confirmed, dontAsk) =>
        {
            if (confirmed)
            {
                UserDataManager.GetInstance().TempValueMgr.SetInt(SpeedUpConfirm, dontAsk ? 1 : 0);
                FinishNow.Request(aBuildingData);
            }
        }, Text(_dontAskAgainText));
    }

    private static void AskPlayer(int text, Action onConfirmed) => MessagePanelMgr.GetInstance().Ask(Text(text), onConfirmed);
}

using Vantor.Net;
using Vantor.Sys.Building;
using Vantor.Sys.Item;

namespace Vantor.UI.AcquisitionMode;

/// <summary>A row with a way to get what the player lacks.</summary>
public sealed class AcquisitionModeItem : SkinPart
{
    // Values of AccessType: the ways to get an item or resource.
    public const byte UseItem = 1;
    public const byte PayGems = 2;

    /// <summary>Opening a feature that brings the item or resource.</summary>
    public const byte Go = 3;

    /// <summary>Collecting the resources that a building has produced.</summary>
    public const byte Collect = 4;

    private const int _collectText = 601002;
    private const int _buyWithGemsText = 405046;
    private const int _gemItem = -(int)ResourceType.RT_Gem; // a negative item id stands for a resource

    private static readonly string[] _buttons = ["Button_UserItemMulti", "Button_UserItem", "Button_UserGem", "Button_GO"];

    /// <summary>What the player lacks: Count is needed, and the player has Num.</summary>
    private AcquisitionMode_ItemInfo _missingItem = new();

    /// <summary>The way that the row shows. Its AccessValue is the item to use, the resource to collect, or the feature to open.</summary>
    private AcquisitionModeTypeInfo _aAcquisitionModeTypeInfo = new();
    private ItemInfo? _ItemInfo;

    /// <summary>The number on the button that uses several items at once; 0 hides the button.</summary>
    private int _MultiNum;

    /// <summary>Price of the missing amount, in gems.</summary>
    private int GemNum;

    /// <summary>Raised when the player uses an item, before the request is sent.</summary>
    public event Action<AcquisitionModeTypeInfo>? OnItemButtonClickCallbackEvent;

    private static long Gems => PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Gem];

    private int MissingCount => Math.Max(1, _missingItem.Count - _missingItem.Num);

    /// <summary>Shows one way to get an item or resource.</summary>
    /// <param name="yield">How much the player got from the first use of the item; null if it hasn't been used yet.</param>
    public void Show(AcquisitionMode_ItemInfo missingItem, AcquisitionModeTypeInfo mode, int? yield)
    {
        _missingItem = missingItem;
        _aAcquisitionModeTypeInfo = mode;
        _ItemInfo = null;
        _MultiNum = 0;
        switch (mode.AccessType)
        {
            case UseItem:
                ShowItem(yield);
                break;
            case PayGems:
                ShowGems();
                break;
            case Collect:
                ShowProducer();
                break;
            default:
                ShowFeature();
                break;
        }
        Controls.Get("Text_Enough").SetActive(mode.AccessType == Go && missingItem.Num >= missingItem.Count);
        Controls.Get("GoodsItem").SetActive(mode.AccessType is UseItem or PayGems);
        Controls.Get("Image_Func").SetActive(mode.AccessType is Go or Collect);
        Controls.Get("Button_UserItem").SetActive(mode.AccessType == UseItem);
        Controls.Get("Button_UserItemMulti").SetActive(_MultiNum > 0);
        Controls.Get("Button_UserGem").SetActive(mode.AccessType == PayGems);
        Controls.Get("Button_GO").SetActive(mode.AccessType is Go or Collect);
        Controls.Get("Button_GO").GetComponentInChildren<Label>(includeInactive: true)!.Text = Text(mode.AccessType == Collect ? _collectText : SharedTexts.Go);
    }

    /// <summary>Makes the row's buttons grey until the player hasn't touched the screen for a second.</summary>
    public void PauseButtons()
    {
        foreach (var button in _buttons.Select(Controls.Get<Button>).Where(static button => button.Owner.ActiveSelf))
        {
            ButtonPause.Begin(button);
        }
    }

    protected override void Created()
    {
        Controls.OnClick("Button_UserItem", () => UseItems(1));
        Controls.OnClick("Button_UserItemMulti", () => UseItems(_MultiNum));
        Controls.OnClick("Button_UserGem", Buy);
        Controls.OnClick("Button_GO", CollectOrOpenFeature);
    }

    private void WriteTexts(string name, string comment)
    {
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Comment").Text = comment;
    }

    private void ShowCell(int itemId, int count) => Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(index: 0, itemId, count);

    private void ShowItem(int? yield)
    {
        _ItemInfo = SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(_aAcquisitionModeTypeInfo.AccessValue);
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(_aAcquisitionModeTypeInfo.AccessValue, out var name, out var description);
        WriteTexts(name, description);
        var held = ItemSys.GetInstance().GetItemCount(_aAcquisitionModeTypeInfo.AccessValue);
        ShowCell(_aAcquisitionModeTypeInfo.AccessValue, held);
        var yieldPerItem = GetYield(_ItemInfo, yield ?? 0);
        var hasBeenUsed = yield != null; // only then can the player use several at once
        if (hasBeenUsed && yieldPerItem > 0 && _missingItem.Num < _missingItem.Count)
        {
            var neededItems = (MissingCount + yieldPerItem - 1) / yieldPerItem; // rounded up
            _MultiNum = Math.Min(held, neededItems);
            Controls.Get("Button_UserItemMulti").SetCaption($"x{_MultiNum}");
        }
    }

    /// <summary>
    /// Returns how much one item of this kind brings. For items without a fixed amount, returns how much the first use has brought; for boxes at least 1,
    /// because their contents can be random.
    /// </summary>
    private static int GetYield(ItemInfo? item, int firstYield)
    {
        if (item == null)
        {
            return 0;
        }
        if ((EM_SuperType)item.SuperType == EM_SuperType.E_HangItem)
        {
            return firstYield;
        }
        return item.value2 > 0 ? item.value2 : Math.Max(1, firstYield);
    }

    private void ShowGems()
    {
        WriteTexts(Text(SharedTexts.Gems), Text(_buyWithGemsText));
        GemNum = UITools.GetInstance().GetGemNumForResource((ResourceType)(-_missingItem.GameItemId), MissingCount);
        ShowCell(_gemItem, GemNum);
        var button = Controls.Get("Button_UserGem");
        button.GetComponent<Image>()!.SetGrey(GemNum <= 0);
        button.Transform.Find("Text")!.Owner.GetComponent<Label>()!.ShowPrice(GemNum, Gems);
    }

    private void ShowFeature()
    {
        Controls.Get<Image>("Image_Func").Sprite = UIResourcesMgr.GetInstance().GetFeatureIcon(_aAcquisitionModeTypeInfo.AccessValue);
        if (SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo((FunctionOpenType)_aAcquisitionModeTypeInfo.AccessValue) is { } feature)
        {
            SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(_missingItem.GameItemId, out var itemName, out _);
            WriteTexts(Text(feature.NameId), Text(feature.DescId, $"{itemName} ({AcquisitionModePanle.CountOf(_missingItem)})"));
        }
    }

    private void ShowProducer()
    {
        const int collectProductionText = 601006;
        var building = ResourceBuildingSys.GetInstance().FindCollectable((ResourceType)_aAcquisitionModeTypeInfo.AccessValue);
        if (BuildingSys.GetInstance().GetBuildingData(building) is { aInfo: { } info } producer)
        {
            Controls.Get<Image>("Image_Func").Sprite = UIResourcesMgr.GetInstance().GetBuildingCardIcon(producer.BuildingId, producer.Level);
            WriteTexts(Text(info.aBuildingBaseInfo.NameId), Text(collectProductionText));
        }
    }

    /// <summary>Whether the player has enough gems for the missing amount.</summary>
    private bool BuyEnable => Gems >= GemNum;

    private void UseItems(int count)
    {
        // CheckStageLimite tells the player if the item can only be used after a later stage.
        if (_ItemInfo == null || !ItemSys.GetInstance().CheckStageLimite(_ItemInfo))
        {
            return;
        }
        OnItemButtonClickCallbackEvent?.Invoke(_aAcquisitionModeTypeInfo);
        if ((EM_SuperType)_ItemInfo.SuperType == EM_SuperType.E_Shard)
        {
            ItemSys.GetInstance().RequestShardToCard((uint)_ItemInfo.Id, (uint)_missingItem.GameItemId, (uint)count);
            return;
        }
        // If the item is a reward box with a choice, take what the player lacks.
        var choice = _ItemInfo.GiftPackList?.Exists(reward => reward.ItemId == _missingItem.GameItemId) == true ? _missingItem.GameItemId : 0;
        ItemSys.GetInstance().RequestUseItem((uint)_ItemInfo.Id, (uint)count, (uint)choice);
    }

    private void Buy()
    {
        if (NetManager.GetInstance().IsAnswerAwaited) // the answer to an earlier click, such as for an item, can change the price
        {
            return;
        }
        if (!BuyEnable)
        {
            MessagePanelMgr.GetInstance().OfferGems();
        }
        else if (GemNum > 0)
        {
            PlayerSys.GetInstance().RequestExchange(GemNum, (ResourceType)(-_missingItem.GameItemId));
            ButtonPause.Begin(Controls.Get<Button>("Button_UserGem")); // when nothing is missing any more, it still sells the smallest amount
        }
    }

    private void CollectOrOpenFeature()
    {
        if (_aAcquisitionModeTypeInfo.AccessType == Collect)
        {
            ResourceBuildingSys.GetInstance().CollectResource(ResourceBuildingSys.GetInstance().FindCollectable((ResourceType)_aAcquisitionModeTypeInfo.AccessValue));
            return;
        }
        if (PlayerSys.GetInstance().CheckFunctionOrExplain((FunctionOpenType)_aAcquisitionModeTypeInfo.AccessValue))
        {
            UIMgr.instance.CloseAll();
            Post(SysMessageTypes.SMT_OpenFunction, _aAcquisitionModeTypeInfo.AccessValue);
        }
    }
}

using ItemMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.HeroCard;
using Vantor.UI.Role;
using Vantor.UI.Treasure;

namespace Vantor.UI.Item;

/// <content>The part that uses or sells the selected item, and shows the result.</content>
public sealed partial class ItemViewPanel
{
    /// <summary>Maximum number of items that the player can use or sell at once.</summary>
    private const uint useLimitCount = GlobalInfo.ItemMax;

    private const int _useLimitText = 100009;
    private const int _openAllText = 687040;
    private const int _reachLevelText = 16;
    private const int _youOnlyHaveText = 100006;
    private const int _chooseAtLeastOneText = 100011;
    private const int _youGetText = 100016;
    private const int _sellQuestionText = 687049;
    private const int _needsHeroLevelText = 150100;
    private const int _notUsableText = 687042;
    private const int _notANumberText = 687043;

    /// <summary>Kinds of items that are used in another feature, with that feature.</summary>
    private static readonly Dictionary<EM_SuperType, FunctionOpenType> _usedIn = new()
    {
        [EM_SuperType.E_CardObjects] = Feature.CardDraw,
        [EM_SuperType.E_ShowdownExtra] = Feature.WorldMap, // takes the player's island to the sky gate, a place on the map
        [EM_SuperType.E_HeroRunes] = Feature.Heroes,
    };

    private InputField inputFieldUsed = null!;

    /// <summary>Seconds until the use button can be clicked again.</summary>
    private float countDownTime;

    /// <summary>Whether the next result is shown as a list of rewards instead of a short message.</summary>
    private bool isShowTip;

    /// <summary>Whether the list of rewards has larger icons than usual.</summary>
    private bool fullCellShow;

    /// <summary>Number of items that are used at a time. For echo stones, this is the number of stones for one hero card.</summary>
    private uint Step => Kind == EM_SuperType.E_HeroSoulStone ? (uint)Math.Max(1, _info.value2) : 1;

    /// <summary>Whether the selected cell holds enough items to use them. Always false for equipment.</summary>
    private bool isCanUsed => curItemInfo.Count >= Step && Kind is not (EM_SuperType.E_Equip or EM_SuperType.E_EquipCurrency);

    /// <summary>Whether the use button is locked, as it is for a second after each click, and after the selected item has been used up.</summary>
    private bool isUsedBtnClick => countDownTime > 0;

    private bool IsInputNumber => uint.TryParse(inputFieldUsed.Text, out _);

    /// <summary>The number in the input field; 0 if the text isn't a number.</summary>
    private uint Amount => uint.TryParse(inputFieldUsed.Text, out var amount) ? amount : 0;

    protected override void Frame()
    {
        if (isUsedBtnClick)
        {
            countDownTime -= Time.Delta;
            UpdateUseButton();
        }
    }

    private static void ToastText(int text, params string[] values) => Toast(Text(text, values));

    private static void Explain(int text, uint number) => MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(text, number.ToString()), null, isSingle: true);

    private void InitUse()
    {
        inputFieldUsed = Controls.Get<InputField>("InputField_Used");
        inputFieldUsed.Changed.Add(OnInputValueChange);
        Controls.OnClick("Btn_Reduce", OnReduceBtnClick);
        Controls.OnClick("Btn_Add", OnAddBtnClick);
        Controls.OnClick("Btn_Max", OnMaxBtnClick);
        Controls.OnClick("Btn_Used", OnUsedBtnClick);
        Controls.OnClick("Btn_UseAll", OnUseAllBtnClick);
        Controls.OnClick("Btn_Sell", OnSellBtnClick);
        this.Hear(SysMessageTypes.SMT_Item_UseRet, On_SMT_ItemUseRetCallback);
        this.Hear<MSG_RESP_SELL_ITEM>(SysMessageTypes.SMT_Item_SELL, On_SMT_ItemSellCallback);
    }

    private void SetAmount(uint amount) => inputFieldUsed.Text = amount.ToString();

    /// <summary>Corrects the input to a plain number, and shows what this many items bring.</summary>
    private void OnInputValueChange(string text)
    {
        var digits = text.Replace("-", "");
        var corrected = uint.TryParse(digits, out var amount) ? amount.ToString() : digits;
        if (corrected is "" or "0" && Kind != EM_SuperType.E_HeroSoulStone)
        {
            corrected = "1";
            amount = 1;
        }
        if (Kind == EM_SuperType.E_HangItem && amount > curItemInfo.Count) // the number of other items is checked when they are used or sold
        {
            corrected = curItemInfo.Count.ToString();
            amount = curItemInfo.Count;
        }
        if (corrected != text)
        {
            inputFieldUsed.Text = corrected; // calls this method again
            return;
        }
        ShowResourceAmounts(Math.Min(amount, curItemInfo.Count));
    }

    private void OnReduceBtnClick()
    {
        if (!IsInputNumber)
        {
            return;
        }
        if (Amount <= Step)
        {
            ToastText(SharedTexts.IsMinimum);
            return;
        }
        SetAmount(Amount - Step);
    }

    private void OnAddBtnClick()
    {
        if (!IsInputNumber)
        {
            return;
        }
        if (Amount > useLimitCount)
        {
            UseLimitTip();
            return;
        }
        if (Amount + Step > curItemInfo.Count)
        {
            ToastText(Kind == EM_SuperType.E_HeroSoulStone ? SharedTexts.NotEnoughItems : SharedTexts.IsMaximum);
            return;
        }
        SetAmount(Amount + Step);
        UseLimitTip();
    }

    private void OnMaxBtnClick()
    {
        if (curItemInfo.Count < Step)
        {
            ToastText(SharedTexts.NotEnoughItems);
            return;
        }
        SetAmount(curItemInfo.Count - (curItemInfo.Count % Step));
        UseLimitTip();
    }

    /// <summary>Lowers an amount above <see cref="useLimitCount"/>, and tells the player.</summary>
    private void UseLimitTip()
    {
        if (Amount > useLimitCount)
        {
            Explain(SharedTexts.IsMaximum, useLimitCount);
            SetAmount(useLimitCount - (useLimitCount % Step));
        }
    }

    private void LockUseButton()
    {
        countDownTime = 1;
        UpdateUseButton();
    }

    private void OnUsedBtnClick()
    {
        if (isUsedBtnClick)
        {
            return;
        }
        LockUseButton();
        if (!ItemSys.GetInstance().CheckStageLimite(_info))
        {
            return;
        }
        if (_usedIn.TryGetValue(Kind, out var feature))
        {
            OpenFeature(feature);
            return;
        }
        switch (Kind)
        {
            case EM_SuperType.E_GiftPack:
                isShowTip = true;
                fullCellShow = true;
                UIMgr.instance.OpenPanel<ItemSelectPanel>().ShowView(curItemInfo, _info.GiftPackList);
                break;
            case EM_SuperType.E_HeroSoulStone:
                UseEchoStones();
                break;
            case EM_SuperType.E_Treasure:
                if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.TreasureMaps))
                {
                    var map = curItemInfo.ItemId; // remembered, because another item may be selected by the time the player confirms
                    TreasureWarning.CheckAlreadyHasTreasure(_info.Id, () => ItemSys.GetInstance().RequestUseItem(map, Count: 1, SelectedItemId: 0), isFromBag: true);
                }
                break;
            default:
                UseAmount();
                break;
        }
    }

    /// <summary>Opens all boxes in the selected cell, up to <see cref="useLimitCount"/>.</summary>
    private void OnUseAllBtnClick()
    {
        SetAmount(Math.Min(curItemInfo.Count, useLimitCount));
        OnUsedBtnClick(); // reads the number from the input field, which is hidden for these boxes
        SetAmount(Step);
    }

    /// <summary>Opens the feature in which the item is used.</summary>
    private void OpenFeature(FunctionOpenType feature)
    {
        if (Kind == EM_SuperType.E_HeroRunes && !HeroSys.GetInstance().GetHeroList().Exists(hero => hero.Level >= _info.HeroLvLimite))
        {
            ToastText(_needsHeroLevelText, _info.HeroLvLimite.ToString());
            return;
        }
        if (!PlayerSys.GetInstance().CheckFunctionOrExplain(feature))
        {
            return;
        }
        switch (Kind)
        {
            case EM_SuperType.E_CardObjects:
                UIMgr.instance.OpenPanel<HeroCardPumpingPanel>(); // opens above the bag, to which the player will return
                break;
            case EM_SuperType.E_ShowdownExtra:
                if (WorldMapSystem.CanGoToMainMap())
                {
                    Close();
                    TravelToSkyGate();
                }
                break;
            default: // runes, which heroes wear
                Close();
                var heroes = UIMgr.instance.OpenPanel<RoleListViewPanel>();
                heroes.ShowHeroList();
                heroes.TurnToHeroRuneTab();
                break;
        }
    }

    private static void TravelToSkyGate()
    {
        const int gateNpc = 801;
        var map = MainMapSys.GetInstance().map;
        if (map != null && map.logic.homeLayerLogic.GetUnitDataByNpcId(gateNpc) is { } gateKeeper)
        {
            WorldMapSystem.Instance.RequestTransfer(map.GetServerWorldPosByClientWorldPos(gateKeeper.worldPos), EPathSource.ToTransferNpc, gateNpc);
        }
    }

    private void UseEchoStones()
    {
        if (curItemInfo.Count < Step)
        {
            ToastText(SharedTexts.NotEnoughItems);
            SetAmount(Step);
            return;
        }
        isShowTip = true;
        fullCellShow = true;
        var amount = Math.Min(Amount, curItemInfo.Count);
        if (amount >= Step)
        {
            ItemSys.GetInstance().RequestUseItem(curItemInfo.ItemId, amount - (amount % Step), SelectedItemId: 0);
        }
    }

    private void UseAmount()
    {
        if (!IsAllowed())
        {
            return;
        }
        // For a box, value4 is the player level that it needs.
        if (Kind == EM_SuperType.E_Box && PlayerSys.GetInstance().GetPlayerData().Level < _info.value4)
        {
            ToastText(_reachLevelText, _info.value4.ToString());
            return;
        }
        isShowTip = Kind is EM_SuperType.E_Res or EM_SuperType.E_Box or EM_SuperType.E_HangItem;
        ItemSys.GetInstance().RequestUseItem(curItemInfo.ItemId, Amount, SelectedItemId: 0);
    }

    /// <summary>Whether the player can use or sell as many items as they have typed. If not, tells them why.</summary>
    private bool IsAllowed()
    {
        var amount = Amount;
        if (!IsInputNumber)
        {
            ToastText(_notANumberText);
        }
        else if (amount == 0)
        {
            ToastText(_chooseAtLeastOneText);
        }
        else if (amount > curItemInfo.Count)
        {
            Explain(_youOnlyHaveText, curItemInfo.Count);
            SetAmount(curItemInfo.Count);
        }
        else if (amount > useLimitCount)
        {
            Explain(_useLimitText, useLimitCount);
            SetAmount(useLimitCount);
        }
        else
        {
            return true;
        }
        return false;
    }

    private void OnSellBtnClick()
    {
        if (!IsAllowed())
        {
            return;
        }
        var item = curItemInfo.ItemId;
        var amount = Amount;
        var price = (long)amount * _info.value2; // value2 is the price of one item, value1 the type of the resource that is paid
        var question = Text(_sellQuestionText, Text(_info.NameId), amount.ToString());
        var payment = Text(_youGetText, price.ToString(), Text(SharedTexts.FirstResourceName + _info.value1));
        MessagePanelMgr.GetInstance().Ask($"{question}\n{payment}", SellConfirmPanelCallback);

        void SellConfirmPanelCallback() => ItemSys.GetInstance().RequestCellItem(item, amount);
    }

    private void On_SMT_ItemUseRetCallback(int result, object? data)
    {
        const int notHeld = 1;
        const int invalidArgument = 3;
        const int notUsable = 5;
        switch (result)
        {
            case 0 when data is MSG_RESP_USE_ITEM reply:
                ShowUseResult(reply);
                break;
            case 0: // the player has turned a hero's fragments into the hero on another screen, which shows the result
                break;
            case notHeld or invalidArgument:
                ToastText(SharedTexts.ItemCantBeUsedNow);
                break;
            case notUsable:
                ToastText(_notUsableText);
                break;
            default:
                ToastText(_useLimitText, useLimitCount.ToString());
                break;
        }
    }

    private void ShowUseResult(MSG_RESP_USE_ITEM reply)
    {
        if (!isShowTip || (reply.ItemData.Count == 0 && reply.ResourceData.Count == 0))
        {
            ToastText(SharedTexts.Success);
            return;
        }
        UIMgr.instance.OpenPanel<RewardInfo>().ShowRewards(Text(SharedTexts.Success), "", reply.ItemData, reply.ResourceData, isFullCell: fullCellShow);
        isShowTip = false;
        fullCellShow = false;
    }

    private void On_SMT_ItemSellCallback(int result, MSG_RESP_SELL_ITEM reply)
    {
        if (reply is { Data: { } pricePerItem, Item: { } sold })
        {
            var gained = new RESOURCE_INFO { ResourceType = pricePerItem.ResourceType, Count = pricePerItem.Count * sold.Count };
            UIMgr.instance.OpenPanel<RewardInfo>().ShowRewards(Text(SharedTexts.Success), "", null, [gained]);
        }
        else if (result != 0)
        {
            ToastText(SharedTexts.NotEnoughItems);
        }
    }
}

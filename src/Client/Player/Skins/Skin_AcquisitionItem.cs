using Vantor.Sys.Item;

namespace Vantor.UI.Skin;

/// <summary>A row with an item that unlocks a look of the island, or with a feature where this item can be found.</summary>
public sealed class Skin_AcquisitionItem : SkinPart
{
    /// <summary>Id of the look that the item unlocks.</summary>
    private int _islandsSkinId;

    /// <summary>
    /// The price of the look in items, and the feature where these items can be found. The feature is null if the row shows the item itself.
    /// </summary>
    private SkinGetItemInfo _info = null!;
    private Action _onLeave = null!;

    /// <summary>Number of items that the player has for unlocking the look.</summary>
    private int ItemCount => ItemSys.GetInstance().GetItemCount(_info.skinItemInfo.ActivationItem);

    /// <param name="onLeave">Called when the player goes to a feature.</param>
    public void Init(int skinId, SkinGetItemInfo info, Action onLeave)
    {
        (_islandsSkinId, _info, _onLeave) = (skinId, info, onLeave);
        var isItem = info.acquisitionInfo == null;
        Controls.Get("GoodsItem").SetActive(isItem);
        Controls.Get("Btn_Use").SetActive(isItem);
        Controls.Get("Btn_Go").SetActive(!isItem);
        Controls.Get("FunctionIcon").SetActive(!isItem);
        var price = info.skinItemInfo;
        var item = SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(price.ActivationItem)!;
        if (info.acquisitionInfo is { } source)
        {
            var feature = SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo((FunctionOpenType)source.AccessValue)!;
            Write(Text(feature.NameId), Text(feature.DescId, Text(item.NameId)));
            Controls.Get<Image>("FunctionIcon").Sprite = UIResourcesMgr.GetInstance().GetFeatureIcon(source.AccessValue);
            return;
        }
        Write(Text(item.NameId), Text(item.Explain2ID, price.ActivationItemNum.ToString()));
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(index: 0, price.ActivationItem, ItemCount);
        Controls.Get<Image>("Btn_Use").SetGrey(ItemCount < price.ActivationItemNum);
    }

    protected override void Created()
    {
        Controls.OnClick("Btn_Use", OnBtnUseClick);
        Controls.OnClick("Btn_Go", OnBtnGoClick);
    }

    private void Write(string name, string description)
    {
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Desc").Text = description;
    }

    private void OnBtnGoClick()
    {
        if (PlayerSys.GetInstance().CheckFunctionOrExplain((FunctionOpenType)_info.acquisitionInfo!.AccessValue))
        {
            _onLeave();
            Post(SysMessageTypes.SMT_OpenFunction, _info.acquisitionInfo.AccessValue);
        }
    }

    private void OnBtnUseClick()
    {
        const int notVisibleYetText = 92720;
        if (ItemCount < _info.skinItemInfo.ActivationItemNum)
        {
            Toast(SharedTexts.NotEnoughResources);
            return;
        }
        if (!PlayerSys.GetInstance().CheckFunctionOpened(Feature.WorldMap)) // until the world map is open, other players can't see the island
        {
            SkinPanel.Ask(notVisibleYetText, Unlock);
        }
        else if (PlayerSys.GetInstance().GetPlayerData().SkinId == _islandsSkinId) // the island has this look, and only its time is extended
        {
            Unlock();
        }
        else
        {
            SkinPanel.ConfirmSkinChange(Unlock);
        }
    }

    private void Unlock() => PlayerSys.GetInstance().RequestActiveIslandSkin(_islandsSkinId, _info.skinItemInfo.ID, isSell: false);
}

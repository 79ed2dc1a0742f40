using AccountMsg;

namespace Vantor.UI.Skin;

/// <summary>The panel with the ways to unlock a look of the island or to extend its time.</summary>
public sealed class Skin_AcquisitionPanel : UIBase_Panel
{
    /// <summary>The <c>AccessType</c> of a way to get an item: by using a feature of the game.</summary>
    private const byte _featureAccess = 3;

    private List<SkinGetItemInfo> _list = [];
    private IslandSkinInfo _info = null!;
    private InfiniteScrollView2 _rows = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Skin.Prefab.Skin_AcquisitionPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _rows = Controls.Get<InfiniteScrollView2>("Content");
        _rows._OnItemShow += (row, index) => row.GetOrAddComponent<Skin_AcquisitionItem>().Init(_info.IslandsId, _list[index], () => Close());
        this.Hear<ST_ACCOUNT_ATTR>(SysMessageTypes.SMT_PlayerActiveSkin, OnUnlocked);
    }

    public void Init(IslandSkinInfo skin)
    {
        _info = skin;
        var items = skin.SkinItemInfoDic.Values;
        var features = from item in items
                       from way in SchemeMgr.singleton.GetItemInfoMgr().GetAcquisitionModeInfo(item.ActivationItem)?._TypeList ?? []
                       where way.AccessType == _featureAccess
                       select new SkinGetItemInfo(item, way);
        _list = [.. items.Select(static item => new SkinGetItemInfo(item, acquisitionInfo: null)), .. features.DistinctBy(static row => row.acquisitionInfo!.AccessValue)];
        Show(keepsPosition: false);
    }

    private void Show(bool keepsPosition) =>
        _rows.Init(_list.Count, ABResourcesFolder.GetInstance().UI.Skin.Prefab.Skin_AcquisitionItem_prefab.LoadTemplate(), Refresh: keepsPosition);

    /// <summary>
    /// Changes the island to the unlocked look and closes the panel. If the island already uses this look, the panel stays open for further extensions.
    /// </summary>
    private void OnUnlocked(ST_ACCOUNT_ATTR owned)
    {
        if (PlayerSys.GetInstance().GetPlayerData().SkinId != _info.IslandsId)
        {
            PlayerSys.GetInstance().RequestChangeSkin((uint)_info.IslandsId);
            Close();
            return;
        }
        Toast(SharedTexts.Success);
        if (owned.ExpireTime == 0) // the look is now permanent, so it can't be extended
        {
            Close();
            return;
        }
        Show(keepsPosition: true);
    }
}

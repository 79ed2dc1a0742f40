namespace Vantor.UI.Skin;

/// <summary>The panel with the looks of the island, called skins in the code.</summary>
public sealed class SkinPanel : UIBase_Panel
{
    /// <summary>The type of looks that this panel shows.</summary>
    private const int _islandLooks = 1;
    private const int _inUseText = 92136;
    private const int _getText = 678137;

    /// <summary>All looks of the island, in the order of the list.</summary>
    private readonly List<IslandSkinInfo> _looks = SchemeMgr.singleton.GetSkinSysInfoMgr().GetAllSkinByType(_islandLooks)?.IslandSkinList ?? [];
    private InfiniteScrollView3 _list = null!;
    private SkinPreview _preview = null!;
    private TimeTextCtrl _time = null!;

    /// <summary>Index of the selected look in the list.</summary>
    private int _selected;

    private static PlayerSys Player => PlayerSys.GetInstance();

    private static int CurrentLookId => Player.GetPlayerData().SkinId;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Skin.Prefab.SkinPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Use", OnBtnUseClick);
        Controls.OnClick("Btn_Get", OpenAcquisition);
        Controls.OnClick("Btn_Add", OpenAcquisition);
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += Refresh;
        _preview = Controls.Get("RT").AddComponent<SkinPreview>();
        _list = Controls.Get<InfiniteScrollView3>("Content");
        _list.padding = GoodsItem.SelectionPadding;
        _list._OnItemShow += (cell, index) => cell.GetOrAddComponent<SkinItem>().Init(index, _looks[index], () => OnLookClick(index));
        _list._OnGetItem += static (cell, _) => cell.GetComponent<SkinItem>();
        this.Hear(SysMessageTypes.SMT_PlayerActiveSkin, Refresh);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, Refresh);
        this.Hear(SysMessageTypes.SMT_PlayerSkinIdUpdate, () => SelectSkin(CurrentLookId));
        SelectSkin(CurrentLookId);
    }

    /// <summary>Selects a look and shows its preview.</summary>
    public void SelectSkin(int skinId)
    {
        _selected = Math.Max(0, _looks.FindIndex(skin => skin.IslandsId == skinId));
        _preview.LoadPreview(_looks[_selected]);
        Refresh();
    }

    private void OnLookClick(int index)
    {
        if (index != _selected)
        {
            SelectSkin(_looks[index].IslandsId);
        }
    }

    private void Refresh()
    {
        _list.Init(_looks.Count, ABResourcesFolder.GetInstance().UI.Skin.Prefab.SkinItem_prefab.LoadTemplate(), Refresh: true);
        _list.SetSelectedItem(_selected);
        RefreshCurUI(_looks[_selected]);
    }

    private void RefreshCurUI(IslandSkinInfo skin)
    {
        var isUsable = Player.HasSkin(skin.IslandsId);
        var expireTime = Player.GetExtraData().skinInfoDic.GetValueOrDefault(skin.IslandsId)?.ExpireTime ?? 0;
        var secondsLeft = SysMgr.GetInstance().SecondsUntil(expireTime);
        Controls.Get<Label>("Text_Name").Text = Text(skin.IsLandText);
        Controls.Get("GO_Desc").SetActive(skin.SourceText != 0);
        Controls.Get<Label>("Text_Desc").Text = skin.SourceText == 0 ? "" : Text(skin.SourceText);
        Controls.Get("GO_Get").SetActive(!isUsable);
        Controls.Get("Btn_Get").SetCaption(Text(SkinItem.CanUnlock(skin) ? SharedTexts.Use : _getText));
        Controls.ShowWhile("RedPoint", () => SkinItem.CanUnlock(skin));
        Controls.Get("GO_Use").SetActive(isUsable);
        Controls.Get<Image>("Btn_Use").SetGrey(skin.IslandsId == CurrentLookId);
        Controls.Get("Btn_Use").GetComponentInChildren<Label>(includeInactive: true)!.Text = Text(skin.IslandsId == CurrentLookId ? _inUseText : SharedTexts.Use);
        Controls.Get("Text_Got").SetActive(expireTime < 1); // "Always yours"; hidden together with GO_Use if the player doesn't have the look
        Controls.Get("GO_Left").SetActive(secondsLeft > 0);
        if (secondsLeft > 0)
        {
            _time.ShowTime(secondsLeft, aType: TimeTextType.FullTime_Days);
        }
    }

    private void OpenAcquisition() => UIMgr.instance.OpenPanel<Skin_AcquisitionPanel>().Init(_looks[_selected]);

    private void OnBtnUseClick()
    {
        var skin = _looks[_selected].IslandsId;
        if (skin != CurrentLookId && Player.HasSkin(skin))
        {
            ConfirmSkinChange(() => Player.RequestChangeSkin((uint)skin));
        }
    }

    /// <summary>Changes the look. Asks first if the current look is temporary.</summary>
    internal static void ConfirmSkinChange(Action change)
    {
        const int timeRunsOnText = 92707;
        if (Player.IsSkinTemporary())
        {
            Ask(timeRunsOnText, change);
            return;
        }
        change();
    }

    internal static void Ask(int questionText, Action agreed) => MessagePanelMgr.GetInstance().Ask(Text(questionText), agreed);
}

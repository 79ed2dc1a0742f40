using Vantor.Sys.Item;

namespace Vantor.UI.Account;

/// <summary>The panel with all portraits, where the player chooses one or unlocks more of them with items.</summary>
public sealed class HeadSettingPanel : UIBase_Input
{
    /// <summary>Type of the portraits that every player can use.</summary>
    private const int _freePortrait = 1;

    private readonly List<(string Id, ProfileInfo Info)> list = [.. SchemeMgr.singleton.GetProfileInfoMgr().GetAll().Select(static row => (row.Key, row.Value))];
    private InfiniteScrollView3 ScrollView = null!;

    /// <summary>Index of the selected portrait.</summary>
    private int _selected;

    private static PlayerSys Player => PlayerSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.HeadSettingPanel_prefab;

    public override void OnCreate()
    {
        const int portraitFramesTab = 1;
        var tabs = Controls.Get("Tab").AddComponent<TabCtrl>();
        tabs.InitTab("Btn");
        tabs.ItemClickEvent += static (_, tab) =>
        {
            if (tab == portraitFramesTab)
            {
                Toast(SharedTexts.ComingSoon);
            }
            return tab != portraitFramesTab; // false: the tab can't be selected
        };
        ScrollView = Controls.Get<InfiniteScrollView3>("Content");
        ScrollView._OnItemShow += ShowItem;
        ScrollView._OnGetItem += static (cell, _) => cell.GetComponent<HeadSettingItem>();
        Controls.OnClick("Btn_Use", () => Player.RequestUpdateFaceId(list[_selected].Id));
        Controls.OnClick("Button_Active", () => Player.RequeseActiveFaceId(list[_selected].Id));
        Controls.ShowWhile("RedPoint", Player.CheckFaceId); // while the player can unlock a portrait
        CloseWith("Btn_Close");
        this.Hear(SysMessageTypes.SMT_PlayerFaceIdUpdate, Refresh);
        this.Hear(SysMessageTypes.SMT_PlayerActiveFace, () =>
        {
            const int portraitUnlockedText = 20176;
            Toast(portraitUnlockedText);
            Refresh();
        });
        _selected = Math.Max(0, list.FindIndex(static portrait => portrait.Id == Player.GetPlayerData().FaceId));
        Refresh();
    }

    /// <summary>Whether the player can use a portrait.</summary>
    private static bool IsUnlocked((string Id, ProfileInfo Info) portrait) =>
        portrait.Info.Type == _freePortrait || Player.GetExtraData().faceInfoDic.ContainsKey(portrait.Id);

    private void ShowItem(SceneObject cell, int index)
    {
        var (id, info) = list[index];
        cell.GetOrAddComponent<HeadSettingItem>().Init(index, id, !Player.IsFaceLocked(id, info), Player.CanUnlockFace(id, info), () => ChoosePortrait(index));
    }

    private void ChoosePortrait(int index)
    {
        _selected = index;
        ScrollView.SetSelectedItem(index);
        ShowHeadDetail(list[index]);
    }

    private void ShowHeadDetail((string Id, ProfileInfo Info) portrait)
    {
        var isUsed = portrait.Id == Player.GetPlayerData().FaceId;
        var (isLocked, canUnlock) = (Player.IsFaceLocked(portrait.Id, portrait.Info), Player.CanUnlockFace(portrait.Id, portrait.Info));
        Controls.Get<Image>("CurSelectHeadIcon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(portrait.Id);
        Controls.Get<Label>("Text_Name").Text = Text(portrait.Info.Name);
        Controls.Get<Label>("Text_Desc").Text = Text(portrait.Info.Desc);
        Controls.Get("GO_Using").SetActive(isUsed);
        Controls.Get("Btn_Use").SetActive(!isUsed && IsUnlocked(portrait));
        Controls.Get("Button_Active").SetActive(!isUsed && canUnlock);
        Controls.Get("Button_Lock").SetActive(!isUsed && isLocked && !canUnlock);
        Controls.Get<Button>("Button_Lock").Interactable = false;
        ShowPrice(portrait.Info, isLocked);
    }

    private void ShowPrice(ProfileInfo portrait, bool isShown)
    {
        var price = Controls.Get("GO_Price");
        price.SetActive(isShown);
        if (isShown)
        {
            Controls.Get<Image>("Image_Price").Sprite = UIResourcesMgr.GetInstance().GetItemIconByItemId(portrait.UnlockItem);
            Controls.Get<Label>("Text_Price").Text = $"{ItemSys.GetInstance().GetItemCount(portrait.UnlockItem)}/{portrait.UnlockItemNum}";
        }
    }

    private void Refresh()
    {
        ScrollView.Init(list.Count, ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.HeadItem_prefab.LoadTemplate(), Refresh: true);
        ChoosePortrait(_selected);
    }
}

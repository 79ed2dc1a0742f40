namespace Vantor.UI.Guild;

/// <summary>The panel in which the player chooses the guild's flag. <see cref="GuildCreateModifyPanel"/> later saves it with the other settings.</summary>
public sealed class ModifyFlagPanel : UIBase_Panel
{
    private const int FlagCount = 7;

    private InfiniteScrollView3 _list = null!;
    private int selectIndex;

    /// <summary>Raised when the player confirms the choice; the argument is the flag's index, from 0.</summary>
    public event Action<int>? OnSaveButtonClickEvent;

    private static ABResourcesFolder.UIFolder.GuildFolder.GuildInfoFolder.PrefabFolder Skins => ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab;

    public override AssetInfo GetSkinAssetInfo() => Skins.ModifyFlagPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.OnClick("Button_Save", () =>
        {
            Close();
            OnSaveButtonClickEvent?.Invoke(selectIndex);
        });
        _list = Controls.Get<InfiniteScrollView3>("Content");
        _list._OnGetItem += static (cell, _) => cell.GetComponent<FlagItem>();
        _list._OnItemShow += OnItemShow;
        _list.Init(FlagCount, Skins.FlagItem_prefab.LoadTemplate());
    }

    /// <summary>Selects a flag and shows it.</summary>
    public void InitCurFlag(int index)
    {
        selectIndex = index;
        _list.SetSelectedItem(index);
        Controls.Get<Image>("Image_Flag").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex((uint)index);
    }

    private void OnItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<FlagItem>(added => added.OnFlagItemClickEvent += InitCurFlag);
        item.InitFlagItem(index);
    }
}

namespace Vantor.UI.Guild;

/// <summary>One of a few texts to choose.</summary>
public sealed class GuildInfoChoosePanel : UIBase_Tips
{
    private InfiniteScrollView3 lanContentSV = null!;
    private IReadOnlyList<string> strList = [];

    /// <summary>Gets the index of the text that the player has confirmed.</summary>
    public event Action<int>? OnConfirmButtonClickEvent;

    private static ABResourcesFolder.UIFolder.GuildFolder.GuildInfoFolder.PrefabFolder Skins => ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab;

    public override AssetInfo GetSkinAssetInfo() => Skins.GuildInfoChoosePanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        lanContentSV = Controls.Get<InfiniteScrollView3>("LanContent");
        lanContentSV._OnGetItem += static (row, _) => row.GetComponent<LanguageItem>();
        lanContentSV._OnItemShow += OnItemShow;
        Controls.OnClick("Button_Confirm", () =>
        {
            Close();
            OnConfirmButtonClickEvent?.Invoke(lanContentSV._SelectedItemId);
        });
    }

    /// <param name="selected">The text that is chosen until the player touches another one.</param>
    public void SetViewContent(string title, int selected, IReadOnlyList<string> texts)
    {
        strList = texts;
        Controls.Get<Label>("Text_Title").Text = title;
        lanContentSV.SetSelectedItem(selected);
        lanContentSV.Init(texts.Count, Skins.LanguageItem_prefab.LoadTemplate());
    }

    private void OnItemShow(SceneObject row, int index)
    {
        if (!row.TryGetComponent<LanguageItem>(out var item))
        {
            item = row.AddComponent<LanguageItem>();
            item.OnLanguageItemClickEvent += lanContentSV.SetSelectedItem;
        }
        item.InitLanguageItem(index, strList[index]);
    }
}

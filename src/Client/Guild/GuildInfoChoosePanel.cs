namespace Vantor.UI.Guild;

/// <summary>A small panel in which the player chooses one of several texts, such as languages or ranks.</summary>
public sealed class GuildInfoChoosePanel : UIBase_Tips
{
    /// <summary>The list of texts. Its rows are <see cref="LanguageItem"/>s, but can contain any text.</summary>
    private InfiniteScrollView3 lanContentSV = null!;
    private IReadOnlyList<string> strList = [];

    /// <summary>Raised when the player confirms a text; the argument is its index.</summary>
    public event Action<int>? OnConfirmButtonClickEvent;

    private static ABResourcesFolder.UIFolder.GuildFolder.GuildInfoFolder.PrefabFolder Skins => ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab;

    public override AssetInfo GetSkinAssetInfo() => Skins.GuildInfoChoosePanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        lanContentSV = Controls.Get<InfiniteScrollView3>("LanContent");
        lanContentSV._OnItemShow += OnItemShow;
        lanContentSV._OnGetItem += static (row, _) => row.GetComponent<LanguageItem>(); // the list tells this component whether its row is selected
        Controls.OnClick("Button_Confirm", () =>
        {
            Close();
            OnConfirmButtonClickEvent?.Invoke(lanContentSV._SelectedItemId);
        });
    }

    /// <param name="selected">Index of the text that is selected at first.</param>
    public void SetViewContent(string title, int selected, IReadOnlyList<string> texts)
    {
        strList = texts;
        Controls.Get<Label>("Text_Title").Text = title;
        lanContentSV.SetSelectedItem(selected);
        lanContentSV.Init(texts.Count, Skins.LanguageItem_prefab.LoadTemplate());
    }

    /// <summary>Fills a row when the list shows it.</summary>
    private void OnItemShow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<LanguageItem>(added => added.OnLanguageItemClickEvent += lanContentSV.SetSelectedItem);
        item.InitLanguageItem(index, strList[index]);
    }
}

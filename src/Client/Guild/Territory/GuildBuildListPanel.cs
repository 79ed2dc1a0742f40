namespace Vantor.UI.Guild.Territory;

/// <summary>Buildings to put on the territory: new ones, or those that the layout lacks. It closes with the player's choice.</summary>
public sealed class GuildBuildListPanel : UIBase_Panel
{
    private List<Entry> _entries = [];
    private Action<int>? _onChosen;

    /// <param name="Key">Handed back when the player chooses it.</param>
    /// <param name="Count">How many there are, or the level of this one.</param>
    public readonly record struct Entry(int Key, int BuildingId, string Count, bool IsNew);

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildListPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += OnItemShow;
    }

    public void CreateBuildingList(int title, List<Entry> entries, Action<int> onChosen)
    {
        _entries = entries;
        _onChosen = onChosen;
        Controls.Get<Label>("Text_Title").Text = Text(title);
        Controls.Get<InfiniteScrollView2>("Content").Init(
            entries.Count, ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildListPanel_BuildingItem_prefab.LoadTemplate());
    }

    private void OnItemShow(SceneObject row, int index)
    {
        var entry = _entries[index];
        var texts = GameStringMgr.GetInstance();
        if (SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingInfo(entry.BuildingId, 1) is not { } info)
        {
            return;
        }
        var controls = row.Controls();
        controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small(entry.BuildingId, 1);
        controls.Get<Label>("Text_Name").Text = Text(info.aBuildingBaseInfo.NameId);
        controls.Get<Label>("Text_Desc").Text = Text(info.aBuildingBaseInfo.STextId);
        controls.Get<Label>("Text_Num").Text = entry.Count;
        controls.Get("GO_Info").SetActive(entry.IsNew);
        controls.Get<Label>("Text_Cost").Text = UITools.GetInstance().ShowNumber((uint)info.aBuildingLevelInfo.UpCost);
        controls.Get<Label>("Text_Time").Text = UITools.GetInstance().FormateTime2(info.aBuildingLevelInfo.UpTime, true);
        var button = row.GetComponent<Button>()!;
        button.Clicked.Clear();
        button.Clicked.Add(() =>
        {
            Close(Immediately: true);
            _onChosen?.Invoke(entry.Key);
        });
    }
}

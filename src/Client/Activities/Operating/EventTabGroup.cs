namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>A group of tabs in the panel of limited-time events.</summary>
public abstract class EventTabGroup : Component
{
    /// <summary>The tabs and the ids of their events, in the order in which they are shown.</summary>
    private readonly List<(int Id, ActivitieTab Tab)> TabTypeList = [];

    /// <summary>The pages that have been created, by the id of their event.</summary>
    private readonly Dictionary<int, ActivityBase> ActivityViewList = [];

    /// <summary>The page that is shown; null if no tab of this group is selected.</summary>
    private ActivityBase? CurPanel;

    private TabCtrl _TabCtrl = null!;

    /// <summary>Raised when a tab of this group has been selected, so that the other groups can deselect theirs.</summary>
    public event Action? TabSelectedEvent;

    /// <summary>Callback that closes the whole panel of limited-time events.</summary>
    public Action CloseActivity { get; set; } = static () => { };

    /// <summary>The object to which the pages are added.</summary>
    public SceneObject GO_Content { get; set; } = null!;

    public AssetInfo TabSkin { get; set; } = null!;

    public bool IsEmpty => TabTypeList.Count == 0;

    public bool HasSelection => _TabCtrl.GetTabId() >= 0;

    /// <summary>Id of the event whose tab is selected; null if no tab of this group is selected.</summary>
    public int? SelectedEventId => HasSelection ? TabTypeList[_TabCtrl.GetTabId()].Id : null;

    /// <summary>The name of the tabs' objects, to which a number is added.</summary>
    protected abstract string TabName { get; }

    /// <summary>Selects a tab by its index.</summary>
    public void SetSelectId(int tab) => _TabCtrl.SetSelectedTab(tab);

    public void UnselectTab() => _TabCtrl.UnSelected();

    /// <summary>Selects the tab of an event. If the id is null or has no tab in this group, deselects all tabs.</summary>
    public void SelectEvent(int? id) => _TabCtrl.SetSelectedTab(TabTypeList.FindIndex(tab => tab.Id == id));

    /// <summary>Updates the tabs to the current events. The selected event stays selected if it is still running.</summary>
    /// <param name="replacesAll">Whether to replace all tabs and pages, because the data of the events may have changed.</param>
    public void RefreshTab(bool replacesAll = false)
    {
        var events = GetEvents().ToList();
        if (replacesAll || !events.Select(static activity => activity.Id).SequenceEqual(TabTypeList.Select(static tab => tab.Id)))
        {
            var chosen = SelectedEventId;
            Empty();
            events.ForEach(Add);
            _TabCtrl.InitTab(TabName);
            SelectEvent(chosen);
        }
    }

    /// <summary>Returns the current events in the order of their tabs. Icon is the name of an icon in the tab's skin.</summary>
    protected abstract IEnumerable<(int Id, string Title, string Icon)> GetEvents();

    /// <summary>Whether the tab of an event has a red dot.</summary>
    protected abstract bool HasReward(int id);

    /// <summary>Creates the page of an event. Returns null for an unknown kind of event.</summary>
    protected abstract ActivityBase? CreatePage(int id);

    /// <summary>Creates a page from its skin.</summary>
    protected T Make<T>(AssetInfo skin) where T : ActivityBase, new() => ResourcesManager.Instance.Instantiate(skin, GO_Content.Transform)!.AddComponent<T>();

    protected override void Created()
    {
        _TabCtrl = Owner.AddComponent<TabCtrl>();
        _TabCtrl.ItemSelectEvent += OnBtn_ActivitySelect;
    }

    private void Add((int Id, string Title, string Icon) activity)
    {
        var tab = ResourcesManager.Instance.Instantiate(TabSkin, Transform)!.AddComponent<ActivitieTab>();
        TabTypeList.Add((activity.Id, tab));
        tab.Owner.Name = $"{TabName}{TabTypeList.Count}";
        tab.SetActivitieName(activity.Title, activity.Icon);
        tab.ShowRedWhile(() => HasReward(activity.Id));
    }

    private void Empty()
    {
        _TabCtrl.UnSelected();
        TabTypeList.ForEach(static tab => DestroyNow(tab.Tab.Owner));
        TabTypeList.Clear();
        foreach (var page in ActivityViewList.Values)
        {
            DestroyNow(page.Owner);
        }
        ActivityViewList.Clear();
    }

    private void OnBtn_ActivitySelect(SceneObject tab, bool selected, int index)
    {
        if (!selected)
        {
            HideCurPanel();
            return;
        }
        ShowActivitie(TabTypeList[index].Id);
        TabSelectedEvent?.Invoke();
    }

    /// <summary>Shows the page of an event. Creates the page if it hasn't been shown yet.</summary>
    private void ShowActivitie(int id)
    {
        if (!ActivityViewList.TryGetValue(id, out CurPanel))
        {
            CurPanel = CreatePage(id);
            if (CurPanel == null)
            {
                Log.Error("无可显示项"); // nothing to show
                return;
            }
            CurPanel.CloseActivity = CloseActivity;
            ActivityViewList.Add(id, CurPanel);
        }
        CurPanel.Owner.SetActive(true);
    }

    private void HideCurPanel()
    {
        if (CurPanel != null)
        {
            CurPanel.Owner.SetActive(false);
            CurPanel = null;
        }
    }
}

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>
/// A group of tabs in the panel of limited-time events, with a view for each. A view is made when its tab is first chosen, and stays
/// as long as the events are the same.
/// </summary>
public abstract class ActivityStrip : Component
{
    /// <summary>The events of the tabs, in their order.</summary>
    private readonly List<(int Id, ActivitieTab Tab)> TabTypeList = [];
    private readonly Dictionary<int, ActivityBase> ActivityViewList = [];
    private ActivityBase? CurPanel;
    private TabCtrl _TabCtrl = null!;

    /// <summary>A tab of this group was chosen: those of the others make room.</summary>
    public event Action? TabSelectedEvent;

    public Action CloseActivity { get; set; } = static () => { };

    /// <summary>Where the views stand.</summary>
    public SceneObject GO_Content { get; set; } = null!;

    public AssetInfo TabSkin { get; set; } = null!;

    public bool IsEmpty => TabTypeList.Count == 0;

    public bool IsChosen => _TabCtrl.GetTabId() >= 0;

    /// <summary>The event of the chosen tab; of no other.</summary>
    public int? Chosen => IsChosen ? TabTypeList[_TabCtrl.GetTabId()].Id : null;

    /// <summary>The tabs of this group are called so, with a number.</summary>
    protected abstract string TabName { get; }

    public void SetSelectId(int tab) => _TabCtrl.SetSelectedTab(tab);

    public void UnselectTab() => _TabCtrl.UnSelected();

    /// <summary>If it is there.</summary>
    public void Choose(int? id) => _TabCtrl.SetSelectedTab(TabTypeList.FindIndex(tab => tab.Id == id));

    /// <summary>Looks anew which events there are. The one that the player looks at stays, if it still runs.</summary>
    /// <param name="isAnew">All that was known of them has changed.</param>
    public void RefreshTab(bool isAnew = false)
    {
        var events = LookUp().ToList();
        if (isAnew || !events.Select(static known => known.Id).SequenceEqual(TabTypeList.Select(static tab => tab.Id)))
        {
            var chosen = Chosen;
            Empty();
            events.ForEach(Add);
            _TabCtrl.InitTab(TabName);
            Choose(chosen);
        }
        ResetRed();
    }

    public void ResetRed() => TabTypeList.ForEach(tab => tab.Tab.SetRed(HasReward(tab.Id)));

    /// <summary>The events that run, in the order of their tabs, with the name of an icon among those of the tab's skin.</summary>
    protected abstract IEnumerable<(int Id, string Title, string Icon)> LookUp();

    protected abstract bool HasReward(int id);

    /// <returns>Null for an event of a kind that isn't known here.</returns>
    protected abstract ActivityBase? MakeView(int id);

    protected T Make<T>(AssetInfo skin) where T : ActivityBase, new() => ResourcesManager.Instance.Instantiate(skin, GO_Content.Transform, false)!.AddComponent<T>();

    protected override void Created()
    {
        _TabCtrl = Owner.AddComponent<TabCtrl>();
        _TabCtrl.ItemSelectEvent += OnBtn_ActivitySelect;
    }

    private void Add((int Id, string Title, string Icon) activity)
    {
        var tab = ResourcesManager.Instance.Instantiate(TabSkin, Transform, false)!.AddComponent<ActivitieTab>();
        TabTypeList.Add((activity.Id, tab));
        tab.Owner.Name = $"{TabName}{TabTypeList.Count}";
        tab.SetActivitieName(activity.Title, activity.Icon);
    }

    private void Empty()
    {
        _TabCtrl.UnSelected();
        TabTypeList.ForEach(static tab => DestroyNow(tab.Tab.Owner));
        TabTypeList.Clear();
        foreach (var view in ActivityViewList.Values)
        {
            DestroyNow(view.Owner);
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

    private void ShowActivitie(int id)
    {
        if (!ActivityViewList.TryGetValue(id, out CurPanel))
        {
            CurPanel = MakeView(id);
            if (CurPanel == null)
            {
                Log.Error("无可显示项");
                return;
            }
            CurPanel.CloseActivity = CloseActivity;
            CurPanel.RefreshTab = ResetRed;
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

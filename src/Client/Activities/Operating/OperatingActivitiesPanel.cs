using GmInterface;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>The operators' events, a tab each. What they hold is loaded whenever the panel opens, and again with each new day.</summary>
public sealed class OperatingActivitiesPanel : UIBase_Panel
{
    private const int _quests = 1;

    private readonly List<(OPERATING_ACTIVITIES_ELEMS Event, SceneObject Tab, ActivityBase? View)> _events = [];
    private TabCtrl _Content_Tab_Ctrl = null!;

    private static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab.OperatingActivitiesPanel_prefab;

    public override void OnCreate()
    {
        UITools.GetInstance().FixSafeArea(SkinObject);
        CloseWith("Button_Close");
        _Content_Tab_Ctrl = Controls.Get("Content_Tab_Operationg").AddComponent<TabCtrl>();
        _Content_Tab_Ctrl.ItemSelectEvent += OnSelect;
        this.Hear(SysMessageTypes.SMT_Activity_Operating_Load, Fill);
        this.Hear(SysMessageTypes.SMT_Activity_Operating_Reload, Events.RequestActivities);
        this.Hear(SysMessageTypes.SMT_Activity_Operating_RedPoint, ShowDots);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, ShowItems);
    }

    public void ShowCurActivitie() => Events.RequestActivities();

    private static bool HasView(OPERATING_ACTIVITIES_ELEMS activity) => activity switch
    {
        { CheckIn: not null } or { Exchange: not null } => true,
        _ => activity.Quests?.TypeId == _quests,
    };

    /// <summary>The event that the player looks at stays, if it still goes on.</summary>
    private void Fill()
    {
        var chosen = _events.ElementAtOrDefault(_Content_Tab_Ctrl.GetTabId()).Event?.Id;
        _Content_Tab_Ctrl.UnSelected();
        foreach (var (_, tab, view) in _events)
        {
            DestroyNow(tab);
            if (view != null)
            {
                DestroyNow(view.Owner);
            }
        }
        _events.Clear();
        var skin = ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab.ActivitieTab_prefab;
        foreach (var activity in Events.GetActivitiesList().Where(HasView))
        {
            var tab = ResourcesManager.Instance.Instantiate(skin, _Content_Tab_Ctrl.Transform, false)!;
            tab.Name = $"ActivitieTab{_events.Count + 1}";
            tab.Transform.Find("Text")!.Owner.GetComponent<Label>()!.Text = activity.Title;
            _events.Add((activity, tab, null));
        }
        _Content_Tab_Ctrl.InitTab("ActivitieTab");
        Controls.Get("GO_Empty").SetActive(_events.Count == 0);
        ShowDots();
        ShowItems();
        _Content_Tab_Ctrl.SetSelectedTab(Math.Max(0, _events.FindIndex(known => known.Event.Id == chosen)));
    }

    private void ShowDots() => _events.ForEach(static known => known.Tab.Transform.Find("Image_Red")!.Owner.SetActive(Events.GetRedPoint(known.Event.Id)));

    /// <summary>What the player has of the items that events deal with.</summary>
    private void ShowItems()
    {
        var place = Controls.Get("GO_Resources").Transform;
        var items = Events.GetShowItems().ToList();
        for (var i = 0; i < Math.Max(items.Count, place.ChildCount); i++)
        {
            if (i == place.ChildCount)
            {
                ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab.ActivitieRes_prefab, place, false)!.AddComponent<ActivitieRes>();
            }
            place.Child(i).Owner.SetActive(i < items.Count);
            if (i < items.Count)
            {
                place.Child(i).Owner.GetComponent<ActivitieRes>()!.Show(items[i]);
            }
        }
    }

    private void OnSelect(SceneObject tab, bool selected, int TabId)
    {
        var (activity, _, view) = _events[TabId];
        if (view == null)
        {
            view = MakeView(activity);
            view.CloseActivity = () => Close();
            _events[TabId] = (activity, tab, view);
        }
        view.Owner.SetActive(selected);
    }

    private ActivitieContent_Base MakeView(OPERATING_ACTIVITIES_ELEMS activity)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab;
        ActivitieContent_Base view = activity switch
        {
            { CheckIn: not null } => Make<Activitie_CheckIn>(skins.Activitie_CheckIn_prefab),
            { Exchange: not null } => Make<Activitie_Exchange>(skins.Activitie_Exchange_prefab),
            _ => Make<Activitie_Quest>(skins.Activitie_Quest_prefab),
        };
        view.ActivitieData = activity;
        return view;

        T Make<T>(AssetInfo skin) where T : ActivitieContent_Base, new() =>
            ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Content").Transform, false)!.AddComponent<T>();
    }
}

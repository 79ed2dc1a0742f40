using Vantor.Sys.Activity;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>The panel with all limited-time events in three groups of tabs: the publisher's events, events about heroes, and top-up events.</summary>
public sealed class OperatingActivitiesPanel : UIBase_Panel
{
    /// <summary>The look that the publisher had chosen for the events when the panel was opened.</summary>
    private readonly uint _CurDecoration = Events.Decoration;

    /// <summary>The skins in the look that the publisher has chosen.</summary>
    private readonly (AssetInfo Panel, AssetInfo Tab, AssetInfo Item) _look = LookOf(Events.Decoration);

    /// <summary>The groups of tabs. The publisher's events are the first.</summary>
    private EventTabGroup[] _groups = [];

    /// <summary>Whether the publisher's events have arrived. No tabs are shown before.</summary>
    private bool _isLoaded;

    private static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    /// <summary>Whether any event is running.</summary>
    public static bool HasActivity =>
        Events.HasActivites() || Activity_HeroRewardSys.GetInstance().HasActivity() || Activity_LimitHeroSys.GetInstance().HasActivity() || StoredActivitySys.GetInstance().HasActivitys();

    /// <summary>Whether any event has a reward to claim, or lends a hero whom the player hasn't accepted yet.</summary>
    public static bool HasReward =>
        Events.GetRedPoint() || Activity_HeroRewardSys.GetInstance().CanReward() || Activity_LimitHeroSys.GetInstance().HasLimitHero() || StoredActivitySys.GetInstance().CheckHasRed();

    public override AssetInfo GetSkinAssetInfo() => _look.Panel;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(SkinObject);
        CloseWith("Button_Close");
        var publisher = AddGroup<OperatingActivitiesCtrl>("Content_Tab_Operationg");
        var heroEvents = AddGroup<LimitActivityCtrl>("Content_Tab_Limit");
        var topUps = AddGroup<StoreActiviyCtrl>("Content_Tab_Store");
        _groups = [publisher, heroEvents, topUps];
        this.Hear(SysMessageTypes.SMT_Activity_Operating_Load, OnLoaded);
        this.Hear(SysMessageTypes.SMT_Activity_Operating_Reload, Events.RequestActivities);
        this.Hear(SysMessageTypes.SMT_Activity_LoadList, () => UpdateTabs(heroEvents));
        this.Hear(SysMessageTypes.SMT_Activity_LimitHero_Refresh, () => UpdateTabs(heroEvents));
        this.Hear(SysMessageTypes.SMT_Activity_LimitHeroReward_Load, () => UpdateTabs(heroEvents));
        this.Hear(SysMessageTypes.SMT_Activity_Stored_Refresh, () => UpdateTabs(topUps));
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, ShowItems);
        StoredActivitySys.GetInstance().RequestActivityInfo();
    }

    /// <summary>Requests the events. Their tabs are shown when they have arrived.</summary>
    public void ShowCurActivitie()
    {
        Activity_LimitHeroSys.RequestLoadActivityList();
        Events.RequestActivities();
    }

    private static (AssetInfo, AssetInfo, AssetInfo) LookOf(uint decoration)
    {
        var looks = ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities;
        const uint secondLook = 2;
        return decoration == secondLook
            ? (looks.Type2.Prefab.OperatingActivitiesPanel_prefab, looks.Type2.Prefab.ActivitieTab_prefab, looks.Type2.Prefab.ActivitieRes_prefab)
            : (looks.Type1.Prefab.OperatingActivitiesPanel_prefab, looks.Type1.Prefab.ActivitieTab_prefab, looks.Type1.Prefab.ActivitieRes_prefab);
    }

    private T AddGroup<T>(string control) where T : EventTabGroup, new()
    {
        var group = Controls.Get(control).AddComponent<T>();
        group.GO_Content = Controls.Get("GO_Content");
        group.TabSkin = _look.Tab;
        group.CloseActivity = () => Close();
        group.TabSelectedEvent += () => OnSelect(group);
        return group;
    }

    private void OnLoaded()
    {
        if (Events.Decoration != _CurDecoration && UIMgr.instance.GetCurPanel(UILayer.Panel) == this) // the look has changed since the panel was opened
        {
            var chosen = Array.ConvertAll(_groups, static group => group.SelectedEventId);
            Close(Immediately: true);
            UIMgr.instance.OpenPanel<OperatingActivitiesPanel>().UpdateAllTabs(chosen);
            return;
        }
        UpdateAllTabs(Array.ConvertAll(_groups, static group => group.SelectedEventId));
    }

    /// <param name="chosen">The ids of the events to select, one per group, null for none. Ended events aren't selected.</param>
    private void UpdateAllTabs(int?[] chosen)
    {
        _isLoaded = true;
        foreach (var (i, group) in _groups.Index())
        {
            group.RefreshTab(replacesAll: group is OperatingActivitiesCtrl { HasChanged: true }); // a changed event can have the same id as before
            group.SelectEvent(chosen[i]);
        }
        EnsureSelection();
    }

    private void UpdateTabs(EventTabGroup group)
    {
        if (_isLoaded)
        {
            group.RefreshTab();
            EnsureSelection();
        }
    }

    /// <summary>Selects the first tab if none is selected.</summary>
    private void EnsureSelection()
    {
        var first = Array.Find(_groups, static group => !group.IsEmpty);
        if (first != null && !Array.Exists(_groups, static group => group.HasSelection))
        {
            first.SetSelectId(0);
        }
        Controls.Get("GO_Empty").SetActive(first == null);
        ShowItems();
    }

    private void OnSelect(EventTabGroup chosen)
    {
        foreach (var group in _groups.Where(group => group != chosen))
        {
            group.UnselectTab();
        }
        ShowItems();
    }

    /// <summary>Shows how many the player has of the items that the publisher's events use.</summary>
    private void ShowItems()
    {
        var list = Controls.Get("GO_Resources");
        CellRow.Show(list, _look.Item, Events.GetShowItems().ToList(), static (ActivitieRes cell, int item) => cell.Show(item));
        list.SetActive(_groups[0].HasSelection);
    }
}

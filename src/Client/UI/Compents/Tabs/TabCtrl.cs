namespace Vantor.UI.Compents;

/// <summary>
/// Tabs of a screen: the children of this object with a common name and a number, from 1 on (Tab1, Tab2, ...). In code they
/// count from 0. The child "Select" of a tab is seen while the tab is chosen.
/// </summary>
public sealed class TabCtrl : Component
{
    private readonly List<SceneObject> TabList = [];

    private int SelectedId = -1;

    public delegate bool ItemClick(SceneObject tab, int tabId);

    public delegate void ItemSelect(SceneObject tab, bool selected, int tabId);

    /// <summary>A tab is about to be chosen; false refuses. Asked for the chosen one too.</summary>
    public event ItemClick? ItemClickEvent;

    /// <summary>First the tab that is left, then the new one.</summary>
    public event ItemSelect? ItemSelectEvent;

    /// <param name="ChildName">What is to be pressed in the tab, if not the tab itself.</param>
    public void InitTab(string TabName, string ChildName = "", bool PlayAnimation = true)
    {
        TabList.Clear();
        while (Transform.Find($"{TabName}{TabList.Count + 1}") is var tab && tab != null)
        {
            var pressed = ChildName == "" ? tab : tab.Find(ChildName);
            if (pressed == null)
            {
                throw new InvalidOperationException($"{tab.Owner.Path} has no {ChildName}.");
            }
            var button = pressed.Owner.GetOrAddComponent<TabCtrl_Button>();
            button.ItemClickEvent -= TabClick;
            button.ItemClickEvent += TabClick;
            button.PlayAnimation = PlayAnimation;
            button.SetTabId(TabList.Count);
            TabList.Add(tab.Owner);
            Mark(TabList.Count - 1, TabList.Count - 1 == SelectedId);
        }
    }

    /// <summary>Also gives each tab a component.</summary>
    public void InitTab<T>(string TabName, string ChildName = "") where T : Component, new()
    {
        InitTab(TabName, ChildName);
        TabList.ForEach(static tab => tab.GetOrAddComponent<T>());
    }

    public int GetTabCount() => TabList.Count;

    public SceneObject? GetTabObj(int id) => id >= 0 && id < TabList.Count ? TabList[id] : null;

    /// <summary>Only the first tabs are seen.</summary>
    public void SetTabActive(int count)
    {
        for (var id = 0; id < TabList.Count; id++)
        {
            TabList[id].SetActive(id < count);
        }
    }

    /// <summary>-1 for none.</summary>
    public int GetTabId() => SelectedId;

    /// <summary>As if the player had pressed it; below 0 for none.</summary>
    public void SetSelectedTab(int id)
    {
        if (id < 0)
        {
            UnSelected();
            return;
        }
        TabClick(id);
    }

    public void UnSelected()
    {
        Tell(SelectedId, false);
        SelectedId = -1;
    }

    public void TabClick(int id)
    {
        var tab = GetTabObj(id);
        if (!Enabled || tab == null || ItemClickEvent?.Invoke(tab, id) == false || id == SelectedId)
        {
            return;
        }
        Tell(SelectedId, false);
        SelectedId = id;
        Tell(id, true);
    }

    private void Tell(int id, bool selected)
    {
        var tab = GetTabObj(id);
        if (tab != null)
        {
            Mark(id, selected);
            ItemSelectEvent?.Invoke(tab, selected, id);
        }
    }

    private void Mark(int id, bool selected)
    {
        var mark = TabList[id].Transform.Find("Select");
        if (mark != null)
        {
            mark.Owner.SetActive(selected);
        }
    }
}

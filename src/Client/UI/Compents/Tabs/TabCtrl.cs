namespace Vantor.UI.Compents;

/// <summary>
/// The tabs of a screen: the children of this object with a common name and a number from 1 on (Tab1, Tab2, ...). Their ids in
/// code start at 0. The child "Select" of a tab is visible while the tab is selected.
/// </summary>
public sealed class TabCtrl : Component
{
    private readonly List<SceneObject> TabList = [];

    /// <summary>Id of the selected tab; -1 for none.</summary>
    private int SelectedId = -1;

    public delegate bool ItemClick(SceneObject tab, int tabId);

    public delegate void ItemSelect(SceneObject tab, bool selected, int tabId);

    /// <summary>Raised when a tab is clicked, even if it is selected already. If a handler returns false, the tab isn't selected.</summary>
    public event ItemClick? ItemClickEvent;

    /// <summary>Raised when a tab is selected or deselected. When another tab is selected, raised first for the old tab, then for the new one.</summary>
    public event ItemSelect? ItemSelectEvent;

    /// <summary>Finds the tabs by their common name.</summary>
    /// <param name="ChildName">Name of the child that the player clicks; empty for the tab itself.</param>
    /// <param name="PlayAnimation">Whether a tab moves when it is clicked.</param>
    public void InitTab(string TabName, string ChildName = "", bool PlayAnimation = true)
    {
        TabList.Clear();
        while (Transform.Find($"{TabName}{TabList.Count + 1}") is var tab && tab != null)
        {
            var clickable = ChildName == "" ? tab : tab.Find(ChildName);
            if (clickable == null)
            {
                throw new InvalidOperationException($"{tab.Owner.Path} has no {ChildName}.");
            }
            var button = clickable.Owner.GetOrAddComponent<TabCtrl_Button>();
            button.ItemClickEvent -= TabClick;
            button.ItemClickEvent += TabClick;
            button.PlayAnimation = PlayAnimation;
            button.SetTabId(TabList.Count);
            TabList.Add(tab.Owner);
            Mark(TabList.Count - 1, TabList.Count - 1 == SelectedId);
        }
    }

    /// <summary>Finds the tabs, and adds a component to each of them.</summary>
    public void InitTab<T>(string TabName, string ChildName = "") where T : Component, new()
    {
        InitTab(TabName, ChildName);
        TabList.ForEach(static tab => tab.GetOrAddComponent<T>());
    }

    public int GetTabCount() => TabList.Count;

    public SceneObject? GetTabObj(int id) => id >= 0 && id < TabList.Count ? TabList[id] : null;

    /// <summary>Shows the red dot of a tab, its child "Image_Flag", while a rule returns true. See <see cref="RedDots"/>.</summary>
    public void ShowWhile(int id, Func<bool> isVisible) => Owner.GetOrAddComponent<RedDots>().ShowWhile(TabList[id].Transform.Find("Image_Flag")!.Owner, isVisible);

    /// <summary>Shows only the first tabs.</summary>
    public void SetTabActive(int count)
    {
        for (var id = 0; id < TabList.Count; id++)
        {
            TabList[id].SetActive(id < count);
        }
    }

    /// <summary>Returns the id of the selected tab; -1 for none.</summary>
    public int GetTabId() => SelectedId;

    /// <summary>Selects a tab as if the player had clicked it; below 0 for none.</summary>
    public void SetSelectedTab(int id)
    {
        if (id < 0)
        {
            UnSelected();
            return;
        }
        TabClick(id);
    }

    /// <summary>Deselects the selected tab.</summary>
    public void UnSelected()
    {
        SetSelected(SelectedId, false);
        SelectedId = -1;
    }

    /// <summary>Selects a tab, unless a handler of <see cref="ItemClickEvent"/> refuses.</summary>
    public void TabClick(int id)
    {
        var tab = GetTabObj(id);
        if (!Enabled || tab == null || ItemClickEvent?.Invoke(tab, id) == false || id == SelectedId)
        {
            return;
        }
        SetSelected(SelectedId, false);
        SelectedId = id;
        SetSelected(id, true);
    }

    private void SetSelected(int id, bool selected)
    {
        var tab = GetTabObj(id);
        if (tab != null)
        {
            Mark(id, selected);
            ItemSelectEvent?.Invoke(tab, selected, id);
        }
    }

    /// <summary>Shows or hides the child that marks a selected tab.</summary>
    private void Mark(int id, bool selected)
    {
        var mark = TabList[id].Transform.Find("Select");
        if (mark != null)
        {
            mark.Owner.SetActive(selected);
        }
    }
}

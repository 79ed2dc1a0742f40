namespace Vantor.UI.Compents;

/// <summary>A list in which any number of items can be selected. An item's id is its index in the list.</summary>
[ForContent]
public sealed class InfiniteScrollView4 : InfiniteScrollView2
{
    private readonly List<int> SelectedIdList = [];

    public delegate ISelectableItem? OnGetItem(SceneObject cell, int index);

    /// <summary>Called for each cell that is shown or whose selection changes. Returns the component that marks the cell as selected.</summary>
    public event OnGetItem? _OnGetItem;

    /// <summary>Returns the ids of the selected items, in the order of their selection. The list is live: it changes with the selection.</summary>
    public List<int> GetSelectedIdList() => SelectedIdList;

    /// <summary>Returns the item's position in the order of selection, counted from 0; -1 if it isn't selected.</summary>
    public int CheckSelected(int id) => SelectedIdList.IndexOf(id);

    public void SetItemSelectedStatus(int id, bool selected)
    {
        if (selected && SelectedIdList.Contains(id))
        {
            return;
        }
        if (selected)
        {
            SelectedIdList.Add(id);
        }
        else
        {
            SelectedIdList.Remove(id);
        }
        Show(GetItem(id), id);
    }

    public void ClearSelected()
    {
        int[] previous = [.. SelectedIdList];
        SelectedIdList.Clear();
        foreach (var id in previous)
        {
            Show(GetItem(id), id);
        }
    }

    protected override void DoItemShow(SceneObject cell, int index)
    {
        base.DoItemShow(cell, index);
        Show(cell, index);
    }

    private void Show(SceneObject? cell, int index)
    {
        if (cell != null)
        {
            _OnGetItem?.Invoke(cell, index)?.SetSelected(SelectedIdList.Contains(index));
        }
    }
}

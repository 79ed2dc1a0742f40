namespace Vantor.UI.Compents;

/// <summary>A list with any number of chosen items.</summary>
public sealed class InfiniteScrollView4 : InfiniteScrollView2
{
    private readonly List<int> SelectedIdList = [];

    public delegate ISelectableItem? OnGetItem(SceneObject cell, int index);

    /// <summary>Finds the component that shows the choice.</summary>
    public event OnGetItem? _OnGetItem;

    /// <summary>The chosen items in the order in which they were chosen. Changes with the choice.</summary>
    public List<int> GetSelectedIdList() => SelectedIdList;

    /// <summary>When the item was chosen, counted from 0, or -1.</summary>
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
        int[] former = [.. SelectedIdList];
        SelectedIdList.Clear();
        foreach (var id in former)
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

namespace Vantor.UI.Compents;

/// <summary>A list in which one item can be selected. An item's id is its index in the list.</summary>
[ForContent]
public sealed class InfiniteScrollView3 : InfiniteScrollView2
{
    public delegate ISelectableItem? OnGetItem(SceneObject cell, int index);

    /// <summary>Called for each cell that is shown or whose selection changes. Returns the component that marks the cell as selected.</summary>
    public event OnGetItem? _OnGetItem;

    /// <summary>Index of the selected item; -1 for none.</summary>
    public int _SelectedItemId { get; private set; } = -1;

    /// <summary>Selects an item by its index; -1 for none.</summary>
    public void SetSelectedItem(int id)
    {
        var former = _SelectedItemId;
        if (id != former)
        {
            _SelectedItemId = id;
            Show(GetItem(former), former);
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
            _OnGetItem?.Invoke(cell, index)?.SetSelected(index == _SelectedItemId);
        }
    }
}

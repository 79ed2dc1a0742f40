namespace Vantor.UI.Scroller.Selection;

/// <summary>Fills a list whose rows the player can select while <see cref="CanSelection"/> is true.</summary>
public sealed partial class SelectionScrollerController<D, V> : ScrollerController<V>, ISelectionController
    where D : SelectionData
    where V : SelectionCellView, new()
{
    private readonly Func<IReadOnlyList<D>> GetDataFunc;

    private readonly Action<int, bool>? OnSelectedChange;

    /// <summary>Indexes of the selected rows, in the order in which they were selected.</summary>
    private readonly List<int> selectedCells = [];
    private bool canSelection;

    /// <param name="cellGo">The template of the cells, which is hidden.</param>
    /// <param name="dataFunc">Returns the rows. Called again for each use, so it may return another list later.</param>
    /// <param name="onSelectedChange">Called when the player has selected or deselected a row, with the row's index and whether it is selected now.
    /// Not called for a row that is deselected because another one was selected.</param>
    public SelectionScrollerController(ListView scroller, SceneObject cellGo, Func<IReadOnlyList<D>> dataFunc, Action<int, bool>? onSelectedChange = null)
        : base(scroller, cellGo)
    {
        GetDataFunc = dataFunc;
        OnSelectedChange = onSelectedChange;
    }

    public SelectionType selectionType { get; set; }

    public bool CanSelection() => canSelection;

    public void SetCanSelection(bool canSelection) => this.canSelection = canSelection;

    public void Select(int index)
    {
        if (selectedCells.Contains(index))
        {
            return;
        }
        if (selectionType == SelectionType.Single && selectedCells.Count > 0)
        {
            Unselect(selectedCells[0]);
        }
        selectedCells.Add(index);
        SetSelected(index, selected: true);
    }

    public void Unselect(int index)
    {
        if (selectedCells.Remove(index))
        {
            SetSelected(index, selected: false);
        }
    }

    public void UnselectAll()
    {
        while (selectedCells.Count > 0)
        {
            Unselect(selectedCells[0]);
        }
    }

    /// <summary>Called by a cell when the player has selected or deselected it.</summary>
    public void CellViewSelectedChange(int index, bool selected)
    {
        if (selected)
        {
            Select(index);
        }
        else
        {
            Unselect(index);
        }
        OnSelectedChange?.Invoke(index, selected);
    }

    protected override int GetNumberOfCells() => GetNumberOfCellsFunc?.Invoke() ?? GetDataFunc().Count;

    protected override void Prepare(V cell, int index)
    {
        cell.Owner.Name = index.ToString();
        cell.controller = this;
        cell.SetSelectedQuietly(selectedCells.Contains(index));
    }

    /// <summary>Stores whether a row is selected, and updates its cell.</summary>
    private void SetSelected(int index, bool selected)
    {
        var rows = GetDataFunc();
        if (index < rows.Count)
        {
            rows[index].Selected = selected;
        }
        var cell = scroller.CellOf(index);
        if (cell != null && cell.TryGetComponent<V>(out var selectable))
        {
            selectable.SetSelectedQuietly(selected);
        }
    }
}

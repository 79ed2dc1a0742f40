namespace Vantor.UI.Scroller.Selection;

/// <summary>Base class of list cells that the player can select, if the list allows it.</summary>
public abstract class SelectionCellView : CellView
{
    private bool _selected;

    public ISelectionController? controller { get; internal set; }

    /// <summary>Whether the player has selected the cell. Can't be changed while the list allows no selection.</summary>
    public bool Selected
    {
        get => _selected;
        set
        {
            if (controller != null && controller.CanSelection() && _selected != value)
            {
                _selected = value;
                controller.CellViewSelectedChange(DataIndex, value);
            }
        }
    }

    /// <summary>Selects or deselects the cell. Derived classes also change how it looks.</summary>
    public virtual void SelectedChange(bool selected) => Selected = selected;

    /// <summary>Sets whether the cell is selected, without notifying the list.</summary>
    internal void SetSelectedQuietly(bool selected) => _selected = selected;
}

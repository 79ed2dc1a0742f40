namespace Vantor.UI.Scroller.Selection;

/// <summary>A list cell that the player can choose, if its list allows that.</summary>
public abstract class SelectionCellView : CellView
{
    private bool _selected;

    public ISelectionController? controller { get; internal set; }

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

    public virtual void SelectedChange(bool selected) => Selected = selected;

    /// <summary>The cell now stands for a row that is chosen or not, which is no news to the list.</summary>
    internal void TakeState(bool selected) => _selected = selected;
}

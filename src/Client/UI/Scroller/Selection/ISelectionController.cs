namespace Vantor.UI.Scroller.Selection;

/// <summary>The part of a list's controller that doesn't depend on the type of the rows. Cells, which show the rows, use it to report selections.</summary>
public interface ISelectionController
{
    /// <summary>Whether the player can select rows.</summary>
    bool CanSelection();

    void SetCanSelection(bool canSelection);

    /// <summary>Called by a cell when the player has selected or deselected its row.</summary>
    void CellViewSelectedChange(int index, bool selected);
}

namespace Vantor.UI.Scroller.Selection;

/// <summary>What a cell needs of its list.</summary>
public interface ISelectionController
{
    bool CanSelection();

    void SetCanSelection(bool canSelection);

    /// <summary>Told by a cell that the player has chosen it, or no longer.</summary>
    void CellViewSelectedChange(int index, bool selected);
}

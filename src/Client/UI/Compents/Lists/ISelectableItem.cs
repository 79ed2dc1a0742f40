namespace Vantor.UI.Compents;

/// <summary>A cell that shows whether its item is selected.</summary>
public interface ISelectableItem
{
    void SetSelected(bool selected);

    /// <summary>Returns the number by which the screen identifies the cell, usually the index of its item.</summary>
    int GetItemId();
}

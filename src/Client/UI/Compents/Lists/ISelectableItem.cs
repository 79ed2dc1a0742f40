namespace Vantor.UI.Compents;

/// <summary>A cell that shows whether its item is selected.</summary>
public interface ISelectableItem
{
    void SetSelected(bool selected);

    int GetItemId();
}

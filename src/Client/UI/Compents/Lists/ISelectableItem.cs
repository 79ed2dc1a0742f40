namespace Vantor.UI.Compents;

/// <summary>A cell that shows whether its item is chosen.</summary>
public interface ISelectableItem
{
    void SetSelected(bool selected);

    int GetItemId();
}

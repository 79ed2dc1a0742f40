namespace Vantor.UI.Scroller.Selection;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SelectionScrollerController<D, V>
{
    /// <summary>How many rows the player may select at most. The list itself doesn't check it.</summary>
    public int maxSelectCnt { get; private set; } = 1;

    public void SetSelectMaxCnt(int count) => maxSelectCnt = count;

    /// <summary>Indexes of the selected rows, in the order in which they were selected.</summary>
    public IReadOnlyList<int> SelectedCells => selectedCells;
}

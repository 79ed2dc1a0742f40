namespace Vantor.UI.Scroller;

/// <summary>Base class of list cells. A cell is reused for different rows.</summary>
public abstract class CellView : Component
{
    /// <summary>Index of the row that the cell shows.</summary>
    public int DataIndex { get; private set; } = -1;

    /// <summary>Shows another row, or updates the same one.</summary>
    public virtual void SetDataIndex(int index) => DataIndex = index;
}

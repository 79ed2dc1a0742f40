namespace Vantor.UI.Scroller;

/// <summary>The base of list cells. A cell is used again and again for other rows.</summary>
public abstract class CellView : Component
{
    /// <summary>The row that it shows.</summary>
    public int DataIndex { get; private set; } = -1;

    /// <summary>Shows another row, or the same one anew.</summary>
    public virtual void SetDataIndex(int index) => DataIndex = index;
}

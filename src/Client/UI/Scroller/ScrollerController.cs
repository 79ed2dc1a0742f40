namespace Vantor.UI.Scroller;

/// <summary>Feeds a list with cells made from one template. Only the cells that are seen exist.</summary>
public class ScrollerController<V> where V : CellView, new()
{
    public ScrollerController(ListView scroller, SceneObject cellGo)
    {
        this.scroller = scroller;
        scroller.Cell = cellGo;
        scroller.Bind = Fill;
        cellGo.SetActive(false);
    }

    public ListView scroller { get; }

    /// <summary>The number of rows, where there is no function for it.</summary>
    public int dataCount { get; set; }

    public Func<int>? GetNumberOfCellsFunc { get; set; }

    /// <summary>The length of a row's cell; without it cells are as long as their content.</summary>
    public Func<int, float>? GetCellViewSizeFunc { get; set; }

    /// <summary>Shows a row in a cell.</summary>
    public Action<V, int>? FillCell { get; set; }

    /// <summary>Shows the rows as they are now.</summary>
    public void ReloadData(bool keepsPosition = true)
    {
        scroller.Length = GetCellViewSizeFunc;
        scroller.Count = GetNumberOfCells();
        scroller.Reload(keepsPosition);
    }

    protected virtual int GetNumberOfCells() => GetNumberOfCellsFunc?.Invoke() ?? dataCount;

    /// <summary>A cell is about to show a row.</summary>
    protected virtual void Prepare(V cell, int index)
    {
    }

    private void Fill(SceneObject made, int index)
    {
        var cell = made.GetOrAddComponent<V>();
        Prepare(cell, index);
        cell.SetDataIndex(index);
        FillCell?.Invoke(cell, index);
    }
}

namespace Vantor.UI.Scroller;

/// <summary>Fills a list with cells made from one template. Only visible rows have a cell.</summary>
public class ScrollerController<V> where V : CellView, new()
{
    /// <param name="cellGo">The template of the cells, which is hidden.</param>
    public ScrollerController(ListView scroller, SceneObject cellGo)
    {
        this.scroller = scroller;
        scroller.Cell = cellGo;
        scroller.Bind = Fill;
        cellGo.SetActive(false);
    }

    public ListView scroller { get; }

    /// <summary>The number of rows, if <see cref="GetNumberOfCellsFunc"/> is null.</summary>
    public int dataCount { get; set; }

    public Func<int>? GetNumberOfCellsFunc { get; set; }

    /// <summary>Returns the length of a row's cell. If it is null, cells are as long as their content.</summary>
    public Func<int, float>? GetCellViewSizeFunc { get; set; }

    /// <summary>Fills a cell with the row at this index.</summary>
    public Action<V, int>? FillCell { get; set; }

    /// <summary>Updates the list when its rows have changed.</summary>
    public void ReloadData(bool keepsPosition = true)
    {
        scroller.Length = GetCellViewSizeFunc;
        scroller.Count = GetNumberOfCells();
        scroller.Reload(keepsPosition);
    }

    protected virtual int GetNumberOfCells() => GetNumberOfCellsFunc?.Invoke() ?? dataCount;

    /// <summary>Called before a cell shows a row.</summary>
    protected virtual void Prepare(V cell, int index)
    {
    }

    private void Fill(SceneObject cellObject, int index)
    {
        var cell = cellObject.GetOrAddComponent<V>();
        Prepare(cell, index);
        cell.SetDataIndex(index);
        FillCell?.Invoke(cell, index);
    }
}

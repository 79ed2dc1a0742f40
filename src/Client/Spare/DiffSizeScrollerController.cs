using Vantor.UI.Scroller;

namespace Vantor.UI.DiffHeight;

/// <summary>A list whose rows have lengths of their own, which their cells find out.</summary>
public sealed class DiffSizeScrollerController<D, V> : ScrollerController<V>
    where D : DiffSizeCellData, new()
    where V : CellView, new()
{
    /// <summary>What has no length isn't seen, and so couldn't say how long it is.</summary>
    private const float _least = 0.01f;

    private readonly Func<IList<D>> getDataFunc;

    public DiffSizeScrollerController(ListView scroller, SceneObject cellView, Func<IList<D>> dataFunc)
        : base(scroller, cellView)
    {
        getDataFunc = dataFunc;
        GetCellViewSizeFunc = index => Math.Max(getDataFunc()[index].cellSize, _least);
    }

    /// <summary>Adds an empty row and scrolls to it.</summary>
    public void AddNewRow()
    {
        var rows = getDataFunc();
        rows.Add(new D());
        foreach (var row in rows)
        {
            row.cellSize = 0;
        }
        ResizeScroller();
        scroller.JumpTo(rows.Count - 1, 1, 1);
    }

    /// <summary>Rows that haven't said their length are all in view, so each cell says how long it is; then they get their places.</summary>
    public void ResizeScroller()
    {
        ReloadData(keepsPosition: false);
        ReloadData(keepsPosition: false);
    }

    protected override int CountCells() => getDataFunc().Count;
}

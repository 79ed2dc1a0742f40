using Vantor.UI.Scroller;

namespace Vantor.UI.DiffHeight;

/// <summary>A list whose rows differ in length. Each cell measures itself when it shows its row.</summary>
public sealed class DiffSizeScrollerController<D, V> : ScrollerController<V>
    where D : DiffSizeCellData, new()
    where V : CellView, new()
{
    /// <summary>Smallest length of a row. A row without length would never become visible.</summary>
    private const float _minLength = 0.01f;

    private readonly Func<IList<D>> getDataFunc;

    public DiffSizeScrollerController(ListView scroller, SceneObject cellView, Func<IList<D>> dataFunc)
        : base(scroller, cellView)
    {
        getDataFunc = dataFunc;
        GetNumberOfCellsFunc = () => getDataFunc().Count;
        GetCellViewSizeFunc = index => Math.Max(getDataFunc()[index].cellSize, _minLength);
    }

    /// <summary>Adds an empty row and scrolls to it.</summary>
    public void AddNewRow()
    {
        var rows = getDataFunc();
        rows.Add(new D());
        foreach (var row in rows)
        {
            row.cellSize = 0; // the cells measure all rows again
        }
        ResizeScroller();
        scroller.JumpTo(rows.Count - 1, viewOffset: 1, cellOffset: 1); // the end of the row is at the end of the visible area
    }

    /// <summary>
    /// Measures all rows and lays them out. For this, the visible area becomes as long as the whole list for a moment, so that every row has a cell, which
    /// measures itself.
    /// </summary>
    public void ResizeScroller()
    {
        var (view, axis) = ((RectTransform)scroller.Transform, scroller.IsHorizontal ? 0 : 1);
        var size = view.SizeDelta;
        view.SetSize(axis, Math.Max(view.Size[axis], getDataFunc().Sum(row => Math.Max(row.cellSize, _minLength) + scroller.Spacing) + GetTotalMargin()));
        ReloadData(keepsPosition: false);
        view.SizeDelta = size;
        ReloadData(keepsPosition: false);
    }

    private float GetTotalMargin() => scroller.IsHorizontal ? scroller.Padding.Left + scroller.Padding.Right : scroller.Padding.Top + scroller.Padding.Bottom;
}

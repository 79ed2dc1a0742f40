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
        GetNumberOfCellsFunc = () => getDataFunc().Count;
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

    /// <summary>First the view is as long as the whole list, so that every cell is seen and says how long it is; then they get their places.</summary>
    public void ResizeScroller()
    {
        var (view, axis) = ((RectTransform)scroller.Transform, scroller.IsHorizontal ? 0 : 1);
        var size = view.SizeDelta;
        view.SetSize(axis, Math.Max(view.Size[axis], getDataFunc().Sum(row => Math.Max(row.cellSize, _least) + scroller.Spacing) + FindMargins()));
        ReloadData(keepsPosition: false);
        view.SizeDelta = size;
        ReloadData(keepsPosition: false);
    }

    private float FindMargins() => scroller.IsHorizontal ? scroller.Padding.Left + scroller.Padding.Right : scroller.Padding.Top + scroller.Padding.Bottom;
}

namespace Vantor.UI.Compents;

/// <summary>
/// A list whose cells have different lengths, such as rows that unfold. Call <see cref="SetItemSize"/> when a cell is filled,
/// and whenever its size changes. Until then, the length of the template is used. No cell may be shorter than that.
/// A lane is a column of the list, or a row if the list scrolls horizontally.
/// </summary>
[ForContent]
public sealed class InfiniteScrollView_Variable : InfiniteScrollView2
{
    /// <summary>The end of each item's cell, measured from the beginning of the list without its padding.</summary>
    private float[] _ends = [];

    /// <summary>The lengths that <see cref="SetItemSize"/> has set, by the items' indexes.</summary>
    private readonly Dictionary<int, float> _lengths = [];

    /// <summary>Sets the length of an item's cell, and moves the cells after it.</summary>
    public void SetItemSize(int index, Vector2 size)
    {
        if (index < 0 || index >= _ItemCount || (_lengths.TryGetValue(index, out var former) && former == size[ScrollAxis]))
        {
            return;
        }
        _lengths[index] = size[ScrollAxis];
        CalculateEnds(index % Lanes);
        for (var slot = 0; slot < ItemList.Count; slot++)
        {
            var shown = CurItemId + slot;
            if (shown > index && shown < _ItemCount && shown % Lanes == index % Lanes)
            {
                PlaceCell(ItemList[slot], shown);
            }
        }
    }

    public override void SetContentPosByItemId(int id)
    {
        EnsureCalculated();
        ScrollTo(id < Lanes || id >= _ItemCount ? 0 : _ends[id - Lanes] + PaddingBefore(ScrollAxis));
    }

    protected override void ClearSize()
    {
        _lengths.Clear();
        _ends = [];
    }

    protected override void ResetItemTransform(int x, int y, RectTransform cell)
    {
        base.ResetItemTransform(x, y, cell);
        EnsureCalculated();
        // The item before this one in the same column, or in the same row of a horizontal list.
        var previous = IsHorizontal ? ((x - 1) * Lanes) + y : ((y - 1) * Lanes) + x;
        if (previous >= 0)
        {
            var start = _ends[previous] + PaddingBefore(ScrollAxis);
            cell.AnchoredPosition = IsHorizontal ? cell.AnchoredPosition with { X = start } : cell.AnchoredPosition with { Y = -start };
        }
    }

    /// <summary>Finds the first visible item.</summary>
    protected override void CalculationContentItem()
    {
        EnsureCalculated();
        var position = ContentPos - PaddingBefore(ScrollAxis);
        var first = 0;
        while (first < _ends.Length && GetEndOfLine(first) <= position)
        {
            first += Lanes;
        }
        CurItemId = first < _ends.Length ? first : 0;
    }

    /// <summary>Returns the end of the longest cell in a line.</summary>
    /// <param name="first">Index of the first item in the line.</param>
    private float GetEndOfLine(int first)
    {
        var end = 0f;
        for (var i = first; i < Math.Min(first + Lanes, _ends.Length); i++)
        {
            end = Math.Max(end, _ends[i]);
        }
        return end;
    }

    /// <summary>Calculates the ends of all cells if the number of items has changed.</summary>
    private void EnsureCalculated()
    {
        if (_ends.Length != _ItemCount)
        {
            _ends = new float[_ItemCount];
            for (var lane = 0; lane < Lanes; lane++)
            {
                CalculateEnds(lane);
            }
        }
    }

    /// <summary>Adds up the lengths of the cells in a column, or in a row if the list scrolls horizontally.</summary>
    private void CalculateEnds(int lane)
    {
        EnsureCalculated();
        var end = 0f;
        for (var i = lane; i < _ends.Length; i += Lanes)
        {
            end += _lengths.GetValueOrDefault(i, ItemSize[ScrollAxis]);
            _ends[i] = end;
        }
        SetContentLength(GetEndOfLine(Math.Max(0, _ends.Length - Lanes)));
    }
}

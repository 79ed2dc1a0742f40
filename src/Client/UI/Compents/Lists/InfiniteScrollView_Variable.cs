namespace Vantor.UI.Compents;

/// <summary>
/// A list whose cells have different lengths. Call <see cref="SetItemSize"/> when a cell is filled, and whenever its size changes. No cell may be shorter
/// than the template.
/// </summary>
/// <remarks>The length of a cell is its height, and a lane is a column. If the list scrolls horizontally, the length is the width, and a lane is a row.</remarks>
[ForContent]
public sealed class InfiniteScrollView_Variable : InfiniteScrollView2
{
    /// <summary>The lengths that <see cref="SetItemSize"/> has set, by the items' indexes.</summary>
    private readonly Dictionary<int, float> _lengths = [];

    /// <summary>Where each item's cell ends, measured from the beginning of the list without its padding. Empty until it is calculated.</summary>
    private float[] _ends = [];

    /// <summary>Sets the length of an item's cell, and moves the cells after it.</summary>
    public void SetItemSize(int index, Vector2 size)
    {
        var length = size[ScrollAxis];
        if (index < 0 || index >= _ItemCount || (_lengths.TryGetValue(index, out var former) && former == length))
        {
            return;
        }
        _lengths[index] = length;
        CalculateEnds();
        for (var slot = 0; slot < ItemList.Count; slot++)
        {
            var item = CurItemId + slot; // the item that this cell shows
            var isInSameLane = item % Lanes == index % Lanes;
            if (isInSameLane && item > index && item < _ItemCount)
            {
                PlaceCell(ItemList[slot], item);
            }
        }
    }

    /// <summary>Scrolls to an item, or to the beginning if there is no such item.</summary>
    public override void SetContentPosByItemId(int id)
    {
        EnsureCalculated();
        var isBeginning = id < Lanes || id >= _ItemCount;
        ScrollTo(isBeginning ? 0 : GetStart(id) + PaddingBefore(ScrollAxis));
    }

    /// <summary>Forgets all lengths. They are set again when the cells are filled.</summary>
    protected override void ClearSize()
    {
        _lengths.Clear();
        _ends = [];
    }

    /// <summary>Moves a cell to the end of the previous cell in its lane.</summary>
    protected override void ResetItemTransform(int x, int y, RectTransform cell)
    {
        base.ResetItemTransform(x, y, cell);
        EnsureCalculated();
        var item = IsHorizontal ? (x * Lanes) + y : (y * Lanes) + x;
        var start = GetStart(item) + PaddingBefore(ScrollAxis);
        cell.AnchoredPosition = IsHorizontal ? cell.AnchoredPosition with { X = start } : cell.AnchoredPosition with { Y = -start };
    }

    /// <summary>Finds the first visible item.</summary>
    protected override void CalculationContentItem()
    {
        EnsureCalculated();
        var position = ContentPos - PaddingBefore(ScrollAxis);
        var item = 0;
        while (item < _ends.Length && _ends[item] <= position)
        {
            item++;
        }
        var itemInFirstLane = item - (item % Lanes);
        CurItemId = item < _ends.Length ? itemInFirstLane : 0;
    }

    /// <summary>Returns where an item's cell starts, which is the end of the cell before it in its lane.</summary>
    private float GetStart(int item) => item < Lanes ? 0 : _ends[item - Lanes];

    private void EnsureCalculated()
    {
        if (_ends.Length != _ItemCount)
        {
            CalculateEnds();
        }
    }

    /// <summary>Calculates the ends of all cells, and with them the length of the list.</summary>
    private void CalculateEnds()
    {
        Array.Resize(ref _ends, _ItemCount);
        var listEnd = 0f;
        for (var item = 0; item < _ItemCount; item++)
        {
            _ends[item] = GetStart(item) + _lengths.GetValueOrDefault(item, ItemSize[ScrollAxis]);
            listEnd = Math.Max(listEnd, _ends[item]);
        }
        SetContentLength(listEnd);
    }
}

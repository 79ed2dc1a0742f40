namespace Vantor.UI.Compents;

/// <summary>
/// A list whose cells differ in length, such as rows that unfold. Who fills a cell also tells its size, and tells it again
/// when it changes; until then a cell is taken to be as long as the template. No cell may be shorter than that.
/// </summary>
public sealed class InfiniteScrollView_Variable : InfiniteScrollView2
{
    /// <summary>Where the cell of each item ends, counted from the beginning of the list without its padding.</summary>
    private float[] _ends = [];

    /// <summary>Sizes that have been told, by item.</summary>
    private readonly Dictionary<int, float> _lengths = [];

    public void SetItemSize(int index, Vector2 size)
    {
        if (index < 0 || index >= _ItemCount || (_lengths.TryGetValue(index, out var former) && former == size[Way]))
        {
            return;
        }
        _lengths[index] = size[Way];
        FindEnds(index % Lanes);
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
        EnsureEnds();
        ScrollTo(id < Lanes || id >= _ItemCount ? 0 : _ends[id - Lanes] + PaddingBefore(Way));
    }

    protected override void ClearSize()
    {
        _lengths.Clear();
        _ends = [];
    }

    protected override void ResetItemTransform(int x, int y, RectTransform cell)
    {
        base.ResetItemTransform(x, y, cell);
        EnsureEnds();
        var before = IsHorizontal ? ((x - 1) * Lanes) + y : ((y - 1) * Lanes) + x;
        if (before >= 0)
        {
            var start = _ends[before] + PaddingBefore(Way);
            cell.AnchoredPosition = IsHorizontal ? cell.AnchoredPosition with { X = start } : cell.AnchoredPosition with { Y = -start };
        }
    }

    protected override void CalculationContentItem()
    {
        EnsureEnds();
        var position = ContentPos - PaddingBefore(Way);
        var first = 0;
        while (first < _ends.Length && EndOfLine(first) <= position)
        {
            first += Lanes;
        }
        CurItemId = first < _ends.Length ? first : 0;
    }

    private float EndOfLine(int first)
    {
        var end = 0f;
        for (var i = first; i < Math.Min(first + Lanes, _ends.Length); i++)
        {
            end = Math.Max(end, _ends[i]);
        }
        return end;
    }

    private void EnsureEnds()
    {
        if (_ends.Length != _ItemCount)
        {
            _ends = new float[_ItemCount];
            for (var lane = 0; lane < Lanes; lane++)
            {
                FindEnds(lane);
            }
        }
    }

    private void FindEnds(int lane)
    {
        EnsureEnds();
        var end = 0f;
        for (var i = lane; i < _ends.Length; i += Lanes)
        {
            end += _lengths.GetValueOrDefault(i, ItemSize[Way]);
            _ends[i] = end;
        }
        SetContentLength(EndOfLine(Math.Max(0, _ends.Length - Lanes)));
    }
}

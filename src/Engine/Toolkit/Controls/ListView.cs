namespace Vantor.Engine;

/// <summary>
/// Shows a list of any length in the scroll view on the same object. Set <see cref="Cell"/>, <see cref="Count"/> and
/// <see cref="Bind"/>, then call <see cref="Reload"/>. Only visible rows have cells, which are reused: when <see cref="Bind"/> is
/// called, the cell can still have the handlers and pictures of another row.
/// </summary>
public sealed class ListView : Component
{
    /// <summary>Maximum attempts of <see cref="JumpTo"/>: cells that are measured when they first appear can push the wanted row away.</summary>
    private const int _maxJumpAttempts = 50;

    /// <summary>Difference between two scroll positions that is too small to count, in canvas units.</summary>
    private const float _tolerance = 0.01f;

    /// <summary>The template of a cell.</summary>
    public SceneObject? Cell;

    /// <summary>Whether the list runs from left to right instead of down.</summary>
    public bool IsHorizontal;
    public float Spacing;
    public Padding Padding;

    /// <summary>Whether the content is at least as long as the view, even with few rows.</summary>
    public bool FillsView;

    /// <summary>Whether the list starts again after its last row. The content then holds several copies of all rows.</summary>
    public bool Loops;

    /// <summary>The cells of the rows in view.</summary>
    private readonly List<ListCell> _shownCells = [];

    /// <summary>Cells that show no row at the moment, for reuse.</summary>
    private readonly List<ListCell> _unusedCells = [];
    private float[] _lengths = [];

    /// <summary>Start of each cell along the list, followed by the end of the last cell with its spacing.</summary>
    private float[] _starts = [0];

    /// <summary>Number of rows in the content, including the copies of a looping list.</summary>
    private int _count;

    /// <summary>Number of different rows, without the copies of a looping list.</summary>
    private int _distinctCount;

    /// <summary>The movement that aligns a cell: its first and last scroll position, and the seconds since its start. Null if there is none.</summary>
    private (float From, float To, float Time)? _alignment;

    /// <summary>Scroll position at which the last alignment ended; NaN if there is none. The list isn't aligned again at this position.</summary>
    private float _settledAt = float.NaN;

    /// <summary>Number of rows; takes effect with <see cref="Reload"/>.</summary>
    public int Count { get; set; }

    /// <summary>Called to fill a cell with the data of the row at an index.</summary>
    public Action<SceneObject, int>? Bind { get; set; }

    /// <summary>
    /// Returns the length of the cell for the row at an index. If null, each cell is measured after it was filled: the preferred
    /// size of its layout element, or else its actual size.
    /// </summary>
    public Func<int, float>? Length { get; set; }

    /// <summary>How the list aligns a cell when scrolling slows down; null for not at all.</summary>
    public ListSnap? Snap { get; set; }

    /// <summary>Runs right after the scroll view, so that the list follows its movements.</summary>
    public override int Priority => 1001;

    private ScrollView View
    {
        get
        {
            var view = GetComponent<ScrollView>();
            return view != null && view.Content != null ? view
                : throw new InvalidOperationException($"{Owner.Path} needs a scroll view with a content.");
        }
    }

    private int Axis => IsHorizontal ? 0 : 1;

    /// <summary>Index of the first row in the middle copy of a looping list; 0 for other lists.</summary>
    private int FirstMiddleRow => _distinctCount == 0 ? 0 : _count / _distinctCount / 2 * _distinctCount;

    /// <summary>Applies <see cref="Count"/> and fills all cells again, at the current scroll position or from the beginning.</summary>
    public void Reload(bool keepsPosition = true)
    {
        var view = View;
        ReleaseAll();
        // Number of rows whose measured lengths are kept, because they have probably not changed.
        var measuredCount = keepsPosition && Length == null ? Math.Min(_distinctCount, Count) : 0;
        _distinctCount = Count;
        EnsureCapacity(_distinctCount);
        var templateLength = Cell == null ? 0 : ((RectTransform)Cell.Transform).Size[Axis];
        for (var i = measuredCount; i < _distinctCount; i++)
        {
            _lengths[i] = Length == null ? templateLength : Length(i);
        }
        _count = _distinctCount * CountCopies(view);
        EnsureCapacity(_count);
        for (var i = _distinctCount; i < _count; i++)
        {
            _lengths[i] = _lengths[i - _distinctCount];
        }
        _alignment = null;
        UpdateStarts(0);
        ScrollTo(view, keepsPosition ? GetScrollPosition(view) : Loops ? _starts[FirstMiddleRow] : 0);
        Update(view);
    }

    /// <summary>Scrolls at once so that a row is at the start of the view, or at another point of the view.</summary>
    /// <param name="viewOffset">The point of the view where the row will be: 0 is the start of the view, 1 the end.</param>
    /// <param name="cellOffset">The point of the row that will be there: 0 is the start of the row, 1 the end.</param>
    public void JumpTo(int index, float viewOffset = 0, float cellOffset = 0)
    {
        if (index < 0 || index >= _distinctCount)
        {
            return;
        }
        var view = View;
        index += FirstMiddleRow;
        _alignment = null;
        for (var attempt = 0; attempt < _maxJumpAttempts; attempt++)
        {
            var (target, end) = (_starts[index] + (_lengths[index] * cellOffset), _starts[_count]);
            ScrollTo(view, target - (view.VisibleArea.Size[Axis] * viewOffset));
            Update(view);
            if (_starts[index] + (_lengths[index] * cellOffset) == target && _starts[_count] == end)
            {
                return;
            }
        }
    }

    /// <summary>Returns the cell that shows a row, or null if the row isn't visible.</summary>
    public SceneObject? CellOf(int index) => _shownCells.Find(cell => cell.Index % _distinctCount == index)?.Object;

    /// <summary>Fills the cell of a row again, if the row is visible.</summary>
    public void Refresh(int index)
    {
        foreach (var cell in _shownCells.FindAll(cell => cell.Index % _distinctCount == index))
        {
            Fill(cell.Object, cell.Index);
        }
    }

    protected override void LateFrame()
    {
        if (_count == 0 && _shownCells.Count == 0)
        {
            return;
        }
        var view = View;
        if (Length == null)
        {
            Measure(view);
        }
        Update(view);
        if (Snap != null && _count > 0)
        {
            AlignWhenSlow(view, Snap);
        }
    }

    private void EnsureCapacity(int count)
    {
        if (_lengths.Length < count)
        {
            Array.Resize(ref _lengths, Math.Max(count, _lengths.Length * 2));
            Array.Resize(ref _starts, _lengths.Length + 1);
        }
    }

    /// <summary>
    /// Returns the number of copies of the rows; 1 except in a looping list, whose copies fill the view on both sides of the middle copy.
    /// </summary>
    private int CountCopies(ScrollView view)
    {
        var copyLength = _distinctCount * Spacing;
        for (var i = 0; i < _distinctCount; i++)
        {
            copyLength += _lengths[i];
        }
        return Loops && copyLength > 0 ? (2 * ((int)(view.VisibleArea.Size[Axis] / copyLength) + 1)) + 1 : 1;
    }

    /// <summary>Moves the view and its cells back to the middle copy of a looping list.</summary>
    private void ReturnToMiddleCopy(ScrollView view)
    {
        var (middleStart, copyLength) = (_starts[FirstMiddleRow], _starts[FirstMiddleRow + _distinctCount] - _starts[FirstMiddleRow]);
        var position = GetScrollPosition(view);
        var copies = (int)MathF.Floor((position - middleStart) / copyLength); // between the view and the middle copy
        if (copies == 0)
        {
            return;
        }
        foreach (var cell in _shownCells)
        {
            var indexInFirstCopy = cell.Index % _distinctCount;
            var indexInLastCopy = _count - _distinctCount + indexInFirstCopy;
            cell.Index = Math.Clamp(cell.Index - (copies * _distinctCount), indexInFirstCopy, indexInLastCopy);
            cell.RectTransform.PlaceInGroup(Axis, _starts[cell.Index], _lengths[cell.Index]);
        }
        ScrollTo(view, position - (copies * copyLength));
        if (_alignment is { } alignment)
        {
            _alignment = alignment with { From = alignment.From - (copies * copyLength), To = alignment.To - (copies * copyLength) };
        }
    }

    /// <summary>Gives every row in view a cell, and releases the cells of all others.</summary>
    private void Update(ScrollView view)
    {
        if (_count > _distinctCount)
        {
            ReturnToMiddleCopy(view);
        }
        // A cell with an unexpected length can bring other rows into view, so the search then starts again.
        for (var changes = true; changes;)
        {
            var from = GetScrollPosition(view);
            var (first, last) = FindRows(from, from + view.VisibleArea.Size[Axis]);
            for (var i = _shownCells.Count - 1; i >= 0; i--)
            {
                if (_shownCells[i].Index < first || _shownCells[i].Index > last)
                {
                    Release(i);
                }
            }
            changes = false;
            for (var index = first; index <= last && !changes; index++)
            {
                changes = !IsShown(index) && ShowRow(view, index);
            }
        }
        foreach (var unused in _unusedCells)
        {
            unused.Object.SetActive(false);
        }
    }

    private bool IsShown(int index)
    {
        foreach (var cell in _shownCells)
        {
            if (cell.Index == index)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Shows a row in a cell. Returns true if the cell's length was unexpected, so that other rows may come into view.</summary>
    private bool ShowRow(ScrollView view, int index)
    {
        if (Cell == null)
        {
            throw new InvalidOperationException($"{Owner.Path} needs a cell.");
        }
        var unused = -1;
        for (var i = _unusedCells.Count - 1; i >= 0 && unused < 0; i--)
        {
            unused = _unusedCells[i].Template == Cell ? i : -1;
        }
        var cell = unused >= 0 ? _unusedCells[unused] : new ListCell(SceneObject.Instantiate(Cell, view.Content), Cell);
        if (unused >= 0)
        {
            _unusedCells.RemoveAt(unused);
        }
        cell.Index = index;
        _shownCells.Add(cell);
        cell.Object.SetActive(true);
        Fill(cell.Object, index);
        if (Length == null && cell.Measure(Axis, wasJustFilled: true) is var length && length != _lengths[index])
        {
            Resize(view, index, length);
            return true;
        }
        cell.RectTransform.PlaceInGroup(Axis, _starts[index], _lengths[index]);
        return false;
    }

    private void Fill(SceneObject cell, int index)
    {
        try
        {
            Bind?.Invoke(cell, index % _distinctCount);
        }
        catch (Exception error)
        {
            Log.Error(error, $"row {index % _distinctCount} of {Owner.Path}");
        }
    }

    private void Measure(ScrollView view)
    {
        foreach (var cell in _shownCells)
        {
            var length = cell.Measure(Axis);
            if (length != _lengths[cell.Index])
            {
                Resize(view, cell.Index, length);
            }
        }
    }

    /// <summary>Changes the length of a row's cell. Also scrolls if necessary, so that visible rows stay in place.</summary>
    private void Resize(ScrollView view, int index, float length)
    {
        var position = GetScrollPosition(view);
        var firstToKeep = FindRows(position, position).First;
        firstToKeep += _starts[firstToKeep] < position - _tolerance ? 1 : 0;
        var oldStart = _starts[firstToKeep];
        for (var i = index % _distinctCount; i < _count; i += _distinctCount)
        {
            _lengths[i] = length;
        }
        _alignment = null;
        UpdateStarts(index % _distinctCount);
        if (_starts[firstToKeep] != oldStart)
        {
            ScrollTo(view, position + _starts[firstToKeep] - oldStart);
        }
    }

    private void UpdateStarts(int from)
    {
        _starts[0] = IsHorizontal ? Padding.Left : Padding.Top;
        for (var i = from; i < _count; i++)
        {
            _starts[i + 1] = _starts[i] + _lengths[i] + Spacing;
        }
        var end = _starts[_count] - (_count > 0 ? Spacing : 0) + (IsHorizontal ? Padding.Right : Padding.Bottom);
        View.Content!.SetSize(Axis, FillsView ? Math.Max(end, View.VisibleArea.Size[Axis]) : end);
        foreach (var cell in _shownCells)
        {
            if (cell.Index < _count)
            {
                cell.RectTransform.PlaceInGroup(Axis, _starts[cell.Index], _lengths[cell.Index]);
            }
        }
    }

    private void Release(int at)
    {
        var cell = _shownCells[at];
        _shownCells.RemoveAt(at);
        _unusedCells.Add(cell);
    }

    private void ReleaseAll()
    {
        for (var i = _shownCells.Count - 1; i >= 0; i--)
        {
            Release(i);
        }
    }

    private void AlignWhenSlow(ScrollView view, ListSnap rules)
    {
        if (!view.IsSlowerThan(rules.Speed))
        {
            _alignment = null;
            return;
        }
        var position = GetScrollPosition(view);
        if (_alignment is not { } alignment)
        {
            if (MathF.Abs(position - _settledAt) < _tolerance)
            {
                return;
            }
            var target = Math.Clamp(FindAlignedPosition(view, rules, position), 0, Math.Max(view.Content!.Size[Axis] - view.VisibleArea.Size[Axis], 0));
            if (MathF.Abs(target - position) < _tolerance)
            {
                return;
            }
            alignment = (position, target, 0);
            view.Halt();
        }
        alignment.Time += Time.UnscaledDelta;
        var isOver = alignment.Time >= rules.Time;
        _alignment = isOver ? null : alignment;
        ScrollTo(view, isOver ? alignment.To : float.Lerp(alignment.From, alignment.To, Eases.At(rules.Ease, alignment.Time / rules.Time)));
        _settledAt = isOver ? GetScrollPosition(view) : float.NaN;
    }

    /// <summary>Returns the scroll position that aligns the cell nearest to the view's <see cref="ListSnap.SearchPoint"/>.</summary>
    private float FindAlignedPosition(ScrollView view, ListSnap rules, float position)
    {
        var viewLength = view.VisibleArea.Size[Axis];
        var searchPosition = position + (viewLength * rules.SearchPoint);
        var near = FindRows(searchPosition, searchPosition).First;
        var chosen = near;
        for (var i = Math.Max(near - 1, 0); i <= Math.Min(near + 1, _count - 1); i++)
        {
            chosen = MathF.Abs(PointOf(i) - searchPosition) < MathF.Abs(PointOf(chosen) - searchPosition) ? i : chosen;
        }
        return PointOf(chosen) - (viewLength * rules.TargetPoint);

        float PointOf(int index) => _starts[index] + ((_lengths[index] + (rules.WithSpacing ? Spacing : 0)) * rules.CellPoint);
    }

    /// <summary>Returns the first and the last row between two positions of the content.</summary>
    private (int First, int Last) FindRows(float from, float to)
    {
        if (_count == 0)
        {
            return (0, -1);
        }
        var first = Array.BinarySearch(_starts, 0, _count, from);
        first = Math.Clamp(first >= 0 ? first : ~first - 1, 0, _count - 1);
        var last = first;
        while (last + 1 < _count && _starts[last + 1] < to)
        {
            last++;
        }
        return (first, last);
    }

    /// <summary>Returns the scroll position: the distance from the start of the content to the start of the view.</summary>
    private float GetScrollPosition(ScrollView view)
    {
        var (content, area) = (view.Content!, view.VisibleArea.Rect);
        return IsHorizontal
            ? area.X - (content.LocalPosition.X + content.Rect.X)
            : content.LocalPosition.Y + content.Rect.Max.Y - area.Max.Y;
    }

    private void ScrollTo(ScrollView view, float position)
    {
        var content = view.Content!;
        position = Math.Clamp(position, 0, Math.Max(content.Size[Axis] - view.VisibleArea.Size[Axis], 0));
        var step = position - GetScrollPosition(view);
        view.Shift(IsHorizontal ? new Vector2(-step, 0) : new Vector2(0, step));
    }
}

namespace Vantor.Engine;

/// <summary>
/// A list of any length in the scroll view on the same object. Only the cells that are seen exist; one that leaves the
/// view is filled anew for a row that enters, and until then keeps its old listeners and pictures. Set <see cref="Cell"/>,
/// <see cref="Count"/> and <see cref="Bind"/>, then call <see cref="Reload"/>.
/// </summary>
public sealed class ListView : Component
{
    /// <summary>Each cell that turns out longer than thought when it is first seen can push the row that is jumped to away again.</summary>
    private const int _mostRounds = 50;

    /// <summary>The template of a cell.</summary>
    public SceneObject? Cell;

    /// <summary>The list runs from left to right instead of down.</summary>
    public bool IsHorizontal;
    public float Spacing;
    public Padding Padding;

    /// <summary>When the list comes to rest, the nearest cell is brought to the beginning of the view.</summary>
    public bool Snaps;

    private readonly List<ListRow> _rows = [];
    private readonly List<ListRow> _free = [];
    private float[] _lengths = [];

    /// <summary>Where each cell begins, and where the last one ends, spacing included.</summary>
    private float[] _starts = [0];
    private int _count;

    /// <summary>Number of rows; takes effect with <see cref="Reload"/>.</summary>
    public int Count { get; set; }

    /// <summary>Fills a cell with the data of a row.</summary>
    public Action<SceneObject, int>? Bind { get; set; }

    /// <summary>The template for a row, where they differ.</summary>
    public Func<int, SceneObject>? ChooseCell { get; set; }

    /// <summary>
    /// The length of a row's cell. Without it a cell is measured when it has been filled: what its layout element prefers,
    /// else its size.
    /// </summary>
    public Func<int, float>? Length { get; set; }

    /// <summary>Told when a cell comes into view (true) or leaves it.</summary>
    public Action<SceneObject, int, bool>? Shown { get; set; }

    /// <summary>Right after the scroll view, whose movements it follows.</summary>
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

    /// <summary>Reads the count anew and fills all cells anew, at the same place or from the beginning.</summary>
    public void Reload(bool keepsPosition = true)
    {
        var view = View;
        var known = keepsPosition && Length == null ? Math.Min(_count, Count) : 0; // measured before, and most likely the same
        _count = Count;
        if (_lengths.Length < _count)
        {
            Array.Resize(ref _lengths, Math.Max(_count, _lengths.Length * 2));
            Array.Resize(ref _starts, _lengths.Length + 1);
        }
        var usual = Cell == null ? 0 : ((RectTransform)Cell.Transform).Size[Axis];
        for (var i = known; i < _count; i++)
        {
            _lengths[i] = Length == null ? usual : Length(i);
        }
        FindStarts(0);
        ReleaseAll();
        Scroll(view, keepsPosition ? Position(view) : 0);
        Update(view);
    }

    /// <summary>
    /// Scrolls at once so that a row is at the beginning of the view. The offsets, 0 to 1, choose another point of the view,
    /// and of the cell that comes there: 1 and 1 bring its end to the end.
    /// </summary>
    public void JumpTo(int index, float viewOffset = 0, float cellOffset = 0)
    {
        if (index < 0 || index >= _count)
        {
            return;
        }
        var view = View;
        for (var round = 0; round < _mostRounds; round++)
        {
            var (place, end) = (_starts[index] + (_lengths[index] * cellOffset), _starts[_count]);
            Scroll(view, place - (view.Window.Size[Axis] * viewOffset));
            Update(view);
            if (_starts[index] + (_lengths[index] * cellOffset) == place && _starts[_count] == end)
            {
                return;
            }
        }
    }

    /// <summary>The cell that shows a row now, or null.</summary>
    public SceneObject? CellOf(int index) => _rows.Find(row => row.Index == index)?.Cell;

    /// <summary>Fills one row anew, if it is seen.</summary>
    public void Refresh(int index)
    {
        var cell = CellOf(index);
        if (cell != null)
        {
            Fill(cell, index);
        }
    }

    protected override void LateFrame()
    {
        if (_count == 0 && _rows.Count == 0)
        {
            return;
        }
        var view = View;
        if (Length == null)
        {
            Measure(view);
        }
        Update(view);
        if (Snaps && view.IsResting && _count > 0)
        {
            Snap(view);
        }
    }

    /// <summary>Gives the rows in view their cells.</summary>
    private void Update(ScrollView view)
    {
        for (var changes = true; changes;)
        {
            var from = Position(view);
            var (first, last) = Range(from, from + view.Window.Size[Axis]);
            for (var i = _rows.Count - 1; i >= 0; i--)
            {
                if (_rows[i].Index < first || _rows[i].Index > last)
                {
                    Release(i);
                }
            }
            changes = false;
            for (var index = first; index <= last && !changes; index++)
            {
                changes = !IsShown(index) && Show(view, index);
            }
        }
        foreach (var row in _free)
        {
            row.Cell.SetActive(false);
        }
    }

    private bool IsShown(int index)
    {
        foreach (var row in _rows)
        {
            if (row.Index == index)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>True when the cell is of another length than thought, so that others may come into view.</summary>
    private bool Show(ScrollView view, int index)
    {
        var template = ChooseCell == null ? Cell : ChooseCell(index);
        if (template == null)
        {
            throw new InvalidOperationException($"{Owner.Path} needs a cell.");
        }
        var free = -1;
        for (var i = _free.Count - 1; i >= 0 && free < 0; i--)
        {
            free = _free[i].Template == template ? i : -1;
        }
        var row = free >= 0 ? _free[free] : new ListRow(SceneObject.Instantiate(template, view.Content), template);
        if (free >= 0)
        {
            _free.RemoveAt(free);
        }
        row.Index = index;
        _rows.Add(row);
        row.Cell.SetActive(true);
        Fill(row.Cell, index);
        Shown?.Invoke(row.Cell, index, true);
        if (Length == null && row.Measure(Axis, isFilled: true) is var length && length != _lengths[index])
        {
            Resize(view, index, length);
            return true;
        }
        row.Place.PlaceInGroup(Axis, _starts[index], _lengths[index]);
        return false;
    }

    private void Fill(SceneObject cell, int index)
    {
        try
        {
            Bind?.Invoke(cell, index);
        }
        catch (Exception error)
        {
            Log.Error(error, $"row {index} of {Owner.Path}");
        }
    }

    private void Measure(ScrollView view)
    {
        foreach (var row in _rows)
        {
            var length = row.Measure(Axis);
            if (length != _lengths[row.Index])
            {
                Resize(view, row.Index, length);
            }
        }
    }

    /// <summary>A cell that begins above the view and changes its length doesn't move what is seen: scrolling back, they come in that way.</summary>
    private void Resize(ScrollView view, int index, float length)
    {
        var position = Position(view);
        var grown = length - _lengths[index];
        var isAbove = _starts[index] < position - 0.01f;
        _lengths[index] = length;
        FindStarts(index);
        if (isAbove)
        {
            Scroll(view, position + grown);
        }
    }

    private void FindStarts(int from)
    {
        _starts[0] = IsHorizontal ? Padding.Left : Padding.Top;
        for (var i = from; i < _count; i++)
        {
            _starts[i + 1] = _starts[i] + _lengths[i] + Spacing;
        }
        var end = _starts[_count] - (_count > 0 ? Spacing : 0) + (IsHorizontal ? Padding.Right : Padding.Bottom);
        View.Content!.SetSize(Axis, end);
        foreach (var row in _rows)
        {
            if (row.Index < _count)
            {
                row.Place.PlaceInGroup(Axis, _starts[row.Index], _lengths[row.Index]);
            }
        }
    }

    private void Release(int at)
    {
        var row = _rows[at];
        _rows.RemoveAt(at);
        _free.Add(row);
        Shown?.Invoke(row.Cell, row.Index, false);
    }

    private void ReleaseAll()
    {
        for (var i = _rows.Count - 1; i >= 0; i--)
        {
            Release(i);
        }
    }

    private void Snap(ScrollView view)
    {
        var position = Position(view);
        var (first, _) = Range(position, position);
        var next = Math.Min(first + 1, _count - 1);
        var target = position - _starts[first] < _starts[next] - position ? _starts[first] : _starts[next];
        target = Math.Min(target, Math.Max(view.Content!.Size[Axis] - view.Window.Size[Axis], 0));
        var step = (target - position) * (1 - MathF.Exp(-12 * Time.UnscaledDelta));
        if (MathF.Abs(target - position) > 0.01f)
        {
            Scroll(view, MathF.Abs(target - position) < 0.5f ? target : position + step);
        }
    }

    /// <summary>The first and the last row between two places of the content.</summary>
    private (int First, int Last) Range(float from, float to)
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

    /// <summary>How far the view stands from the beginning of the content.</summary>
    private float Position(ScrollView view)
    {
        var (content, window) = (view.Content!, view.Window.Rect);
        return IsHorizontal
            ? window.X - (content.LocalPosition.X + content.Rect.X)
            : content.LocalPosition.Y + content.Rect.Max.Y - window.Max.Y;
    }

    private void Scroll(ScrollView view, float position)
    {
        var content = view.Content!;
        position = Math.Clamp(position, 0, Math.Max(content.Size[Axis] - view.Window.Size[Axis], 0));
        var step = position - Position(view);
        view.Shift(IsHorizontal ? new Vector2(-step, 0) : new Vector2(0, step));
    }
}

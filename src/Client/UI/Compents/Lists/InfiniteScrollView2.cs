namespace Vantor.UI.Compents;

/// <summary>
/// A list of any length that only has cells for the visible items, and for one more row or column. It belongs on the content of a scroll
/// view. Cells that are scrolled out of sight are reused for other items, and filled through <see cref="_OnItemShow"/>.
/// <code>
/// list._OnItemShow += (cell, index) => cell.GetComponent&lt;MailRow&gt;()!.Show(mails[index]);
/// list.Init(mails.Count, template);
/// </code>
/// Without a <see cref="cellSize"/>, cells are scaled to the width of their column, or to the height of their row if the list
/// scrolls horizontally. A cell that stretches in its skin isn't scaled: its own width or height changes.
/// </summary>
[ForContent]
public partial class InfiniteScrollView2 : Component
{
    public Padding padding;

    /// <summary>
    /// The size that the list reserves for each cell, without the spacing. The cells themselves keep their size, unless they stretch or <c>Init</c>
    /// is called with <c>ResizeItem</c>. If X is 0, cells are scaled to fill the list's width, or its height if the list scrolls horizontally.
    /// </summary>
    public Vector2 cellSize;

    /// <summary>Half of the space between two cells: with 3, the cells are 6 apart.</summary>
    public Vector2 spacing;

    /// <summary>The direction in which the list scrolls, and whether its number of columns or rows is fixed.</summary>
    public InfiniteScrollViewConstraint constraint = InfiniteScrollViewConstraint.FixedRowCount;

    /// <summary>Number of columns, or of rows if the list scrolls horizontally.</summary>
    public int constraintCount = 1;

    /// <summary>Whether a list that is too short to scroll is in the middle, not at the beginning.</summary>
    public bool isCentred;

    private ScrollView? _scrollView;
    /// <summary>The size of the scroll view at the last measurement.</summary>
    private Vector2 _measuredSize;

    /// <summary>The template's size, and the available width or height for which it was measured.</summary>
    private (float Available, Vector2 Size)? _templateSize;

    /// <summary>Index of the item in the first cell at the last update; null if all cells have to be filled again.</summary>
    private int? LastItemId;
    /// <summary>Whether each cell gets the size <see cref="ResizeItemSize"/>, whatever its size in the skin.</summary>
    private bool ResizeItem;

    /// <summary>Seconds between the animations of two cells, which <see cref="PlayeAnimation"/> starts.</summary>
    private float _Interval;
    /// <summary>Seconds since the previous cell began its animation.</summary>
    private float _Delay;
    /// <summary>Number of cells whose animation hasn't begun yet.</summary>
    private int _PlayCount;

    public delegate void OnItemShow(SceneObject cell, int index);

    /// <summary>Raised when a cell has to show an item; the arguments are the cell and the item's index.</summary>
    public event OnItemShow? _OnItemShow;

    /// <summary>Raised for one cell after another, to start its animation.</summary>
    public event Action<SceneObject>? _OnPlayAnimation;

    /// <summary>Raised when the list has been scrolled or filled.</summary>
    public event Action? OnScrollValueChangedEvent;

    /// <summary>The template of the cells; null until the list is filled.</summary>
    public SceneObject? _ItemPrefab { get; private set; }

    public int _ItemCount { get; private set; }

    /// <summary>Scale of the cells, relative to the template.</summary>
    public float _ItemScale { get; private set; } = 1;

    /// <summary>The size of each cell, if <c>Init</c> was called with <c>ResizeItem</c>.</summary>
    public Vector2 ResizeItemSize { get; set; }

    /// <summary>The cells in the order of their items, including hidden ones at the end.</summary>
    public List<SceneObject> ItemList { get; } = [];

    public int Col_Count { get; private set; }

    public int Row_Count { get; private set; }

    /// <summary>The distance from one cell to the next.</summary>
    public Vector2 ItemSize { get; private set; }

    protected RectTransform _Content => (RectTransform)Transform;

    /// <summary>How far the list is scrolled, never beyond its ends.</summary>
    protected float ContentPos { get; private set; }

    /// <summary>Index of the item in the first visible cell.</summary>
    protected int CurItemId { get; set; }

    protected bool IsHorizontal => constraint is InfiniteScrollViewConstraint.FixedRowCount or InfiniteScrollViewConstraint.FixedHeight;

    /// <summary>The axis along which the list scrolls: 0 horizontal, 1 vertical.</summary>
    protected int ScrollAxis => IsHorizontal ? 0 : 1;

    /// <summary>Number of lanes: the columns, or the rows if the list scrolls horizontally.</summary>
    protected int Lanes { get; private set; } = 1;

    /// <summary>Number of cells; 0 while the scroll view has no size.</summary>
    private int ViewCount { get; set; }

    private ScrollView View
    {
        get
        {
            if (_scrollView == null)
            {
                _scrollView = Owner.GetComponentInParent<ScrollView>();
            }
            return _scrollView != null ? _scrollView : throw new InvalidOperationException($"{Owner.Path} needs a scroll view around it.");
        }
    }

    /// <inheritdoc cref="Init(int, SceneObject, int, bool, bool)"/>
    public void Init(int count, SceneObject template, bool Refresh = false, bool ResizeItem = false) => Init(count, template, SelectedId: 0, Refresh, ResizeItem);

    /// <summary>Shows the items. Call it again whenever they have changed.</summary>
    /// <param name="SelectedId">Index of an item to scroll to; 0 for none.</param>
    /// <param name="Refresh">Whether the list stays where the player has scrolled to.</param>
    /// <param name="ResizeItem">Whether each cell gets the size <see cref="cellSize"/>.</param>
    public void Init(int count, SceneObject template, int SelectedId, bool Refresh = false, bool ResizeItem = false)
    {
        if (_ItemPrefab != template)
        {
            _ItemPrefab = template;
            _templateSize = null;
            DropCells(from: 0);
        }
        this.ResizeItem = ResizeItem;
        if (ResizeItem)
        {
            ResizeItemSize = cellSize;
        }
        _ItemCount = count;
        InitItemSize(template);
        Arrange();
        if (SelectedId > 0)
        {
            SetContentPosByItemId(SelectedId);
            return;
        }
        if (!Refresh)
        {
            View.Halt();
            Scroll(0);
        }
        OnScrollValueChanged(_Content.AnchoredPosition);
    }

    /// <summary>Returns the cell that shows an item now, or null.</summary>
    public SceneObject? GetItem(int index)
    {
        var slot = index - CurItemId;
        return slot >= 0 && slot < ItemList.Count && ItemList[slot].ActiveSelf ? ItemList[slot] : null;
    }

    /// <summary>Returns the index of the item in the first visible cell.</summary>
    public int GetCurItemId() => CurItemId;

    /// <summary>Returns the number of cells: those that fit into the view, and one more row or column.</summary>
    public int GetViewCount() => ViewCount;

    /// <summary>Scrolls to an item, but not beyond the end of the list. A negative index counts as 0.</summary>
    public virtual void SetContentPosByItemId(int id)
    {
        FitToView(); // the list may just have been opened
        var cellsBefore = Math.Max(id, 0) / Lanes; // in the same lane
        ScrollTo(cellsBefore == 0 ? 0 : (cellsBefore * ItemSize[ScrollAxis]) + PaddingBefore(ScrollAxis));
    }

    /// <summary>Finds the first visible item.</summary>
    protected virtual void CalculationContentItem() =>
        CurItemId = Math.Max(0, (int)MathF.Floor((ContentPos - PaddingBefore(ScrollAxis)) / ItemSize[ScrollAxis])) * Lanes;

    /// <summary>Called before the cells are measured again, to forget their old sizes.</summary>
    protected virtual void ClearSize()
    {
    }

    /// <summary>Moves a cell to column <paramref name="x"/> and row <paramref name="y"/> of the grid.</summary>
    protected virtual void ResetItemTransform(int x, int y, RectTransform cell) =>
        cell.AnchoredPosition = new Vector2((x * ItemSize.X) + padding.Left, -(y * ItemSize.Y) - padding.Top);

    /// <summary>Fills a cell. An exception is logged, so that it concerns only this cell.</summary>
    protected virtual void DoItemShow(SceneObject cell, int index)
    {
        try
        {
            _OnItemShow?.Invoke(cell, index);
        }
        catch (Exception error)
        {
            Log.Error(error, $"item {index} of {Owner.Path}");
        }
    }

    /// <summary>Called when the list has been scrolled or filled, to show the items that are visible now.</summary>
    protected virtual void OnScrollValueChanged(Vector2 position)
    {
        if (_ItemPrefab == null || ViewCount == 0)
        {
            return;
        }
        CalculationContentPos();
        CalculationContentItem();
        ShowItem();
        OnScrollValueChangedEvent?.Invoke();
    }

    protected override void Created()
    {
        var content = _Content;
        content.AnchorMin = content.AnchorMax = content.Pivot = new Vector2(0, 1);
        content.AnchoredPosition = Vector2.Zero;
        View.Moved.Add(OnScrollValueChanged);
    }

    protected override void Destroyed()
    {
        if (_scrollView != null)
        {
            _scrollView.Moved.Remove(OnScrollValueChanged);
        }
    }

    protected override void Frame()
    {
        if (_PlayCount <= 0)
        {
            return;
        }
        _Delay += Time.Delta;
        if (_Delay > _Interval)
        {
            _Delay = 0;
            var slot = ItemList.Count - _PlayCount--;
            if (slot >= 0)
            {
                _OnPlayAnimation?.Invoke(ItemList[slot]);
            }
        }
    }

    protected override void LateFrame() => FitToView();

    /// <summary>Sets the length of the content, to which the padding is added.</summary>
    protected void SetContentLength(float length) => _Content.SetSize(ScrollAxis, length + PaddingBefore(ScrollAxis) + PaddingAfter(ScrollAxis));

    protected float PaddingBefore(int axis) => axis == 0 ? padding.Left : padding.Top;

    /// <summary>Scrolls to a position, but not beyond the ends of the list, and shows the items there.</summary>
    protected void ScrollTo(float position)
    {
        View.Halt();
        Scroll(Math.Clamp(position, 0, FarthestPos()));
        OnScrollValueChanged(_Content.AnchoredPosition);
    }

    /// <summary>Moves a cell to the position of its item.</summary>
    protected void PlaceCell(SceneObject cell, int index)
    {
        var lane = index % Lanes;
        var cellsBefore = index / Lanes; // in the same lane
        ResetItemTransform(IsHorizontal ? cellsBefore : lane, IsHorizontal ? lane : cellsBefore, (RectTransform)cell.Transform);
    }

    /// <summary>Arranges the list again if the size of the scroll view has changed.</summary>
    private void FitToView()
    {
        if (_ItemPrefab != null && View.RectTransform.Size != _measuredSize)
        {
            InitItemSize(_ItemPrefab);
            Arrange();
            Scroll(Math.Min(ContentPos, FarthestPos()));
            OnScrollValueChanged(_Content.AnchoredPosition);
        }
    }

    /// <summary>Calculates the size of the grid's cells, how many are side by side, and how many are needed.</summary>
    private void InitItemSize(SceneObject template)
    {
        ClearSize();
        _measuredSize = View.RectTransform.Size;
        var across = 1 - ScrollAxis; // the axis along which the list doesn't scroll
        var available = _measuredSize[across] - PaddingBefore(across) - PaddingAfter(across);
        if (_measuredSize.X <= 0 || _measuredSize.Y <= 0)
        {
            ViewCount = 0; // the scroll view has no size yet
            return;
        }
        var size = cellSize.X > 0 ? cellSize : MeasureTemplate(template, available);
        var pitch = size + (2 * spacing); // the distance from one cell to the next
        Lanes = Math.Max(1, CountLanes(available / Math.Max(pitch[across], 1)));
        _ItemScale = 1;
        if (cellSize.X <= 0)
        {
            // Without a given size, the cells fill the width, or the height if the list scrolls horizontally.
            pitch[across] = available / Lanes;
            _ItemScale = Stretches(template) || size[across] <= 0 ? 1 : Math.Max(pitch[across] - (2 * spacing[across]), 1) / size[across];
            pitch[ScrollAxis] = (size[ScrollAxis] * _ItemScale) + (2 * spacing[ScrollAxis]);
        }
        ItemSize = Vector2.Max(pitch, Vector2.One);
        ViewCount = ((int)MathF.Ceiling(_measuredSize[ScrollAxis] / ItemSize[ScrollAxis]) + 1) * Lanes;
    }

    /// <summary>Returns how many cells are side by side.</summary>
    /// <param name="fitting">How many unscaled cells fit side by side.</param>
    private int CountLanes(float fitting)
    {
        if (constraint is not (InfiniteScrollViewConstraint.FixedWidth or InfiniteScrollViewConstraint.FixedHeight))
        {
            return constraintCount;
        }
        return (int)(cellSize.X > 0 ? MathF.Floor(fitting) : MathF.Round(fitting)); // cells of a given size don't shrink to fit
    }

    /// <summary>Returns the size of a cell that isn't scaled yet.</summary>
    /// <exception cref="InvalidOperationException">The list needs a <see cref="cellSize"/>, but has none.</exception>
    private Vector2 MeasureTemplate(SceneObject template, float available)
    {
        if (constraint == InfiniteScrollViewConstraint.Flexible)
        {
            throw new InvalidOperationException("未初始化ItemSize"); // "ItemSize isn't set."
        }
        if (_templateSize is not { } known || known.Available != available)
        {
            var probe = SceneObject.Instantiate(template, Transform);
            probe.SetActive(true);
            FitCell(probe, available / Math.Max(1, constraintCount));
            _templateSize = known = (available, ((RectTransform)probe.Transform).Size);
            DestroyNow(probe);
        }
        return known.Size;
    }

    /// <summary>Creates missing cells, and sets the size of all. They have to be filled again afterwards.</summary>
    private void Arrange()
    {
        var cellsPerLane = (_ItemCount + Lanes - 1) / Lanes;
        (Col_Count, Row_Count) = IsHorizontal ? (cellsPerLane, Lanes) : (Lanes, cellsPerLane);
        _Content.SetSize(1 - ScrollAxis, _measuredSize[1 - ScrollAxis]);
        var length = cellsPerLane * ItemSize[ScrollAxis];
        if (isCentred)
        {
            length -= 2 * spacing[ScrollAxis]; // without the space after the last cell
            var spaceBefore = Math.Max(0, (_measuredSize[ScrollAxis] - length) / 2);
            padding = IsHorizontal ? padding with { Left = spaceBefore } : padding with { Top = spaceBefore };
        }
        SetContentLength(length);
        LastItemId = null;
        DropCells(ViewCount);
        for (var slot = 0; slot < ViewCount; slot++)
        {
            if (slot == ItemList.Count)
            {
                ItemList.Add(SceneObject.Instantiate(_ItemPrefab!, Transform));
                ItemList[slot].Name = $"Item{slot}";
                ItemList[slot].AddComponent<CachedPicture>(); // makes scrolling fast
            }
            FitCell(ItemList[slot], ItemSize[1 - ScrollAxis]);
        }
    }

    /// <summary>Removes the cells from this index on. They are destroyed at the end of the frame, because one of them may have caused this call.</summary>
    private void DropCells(int from)
    {
        for (var slot = ItemList.Count - 1; slot >= from; slot--)
        {
            ItemList[slot].SetActive(false);
            Destroy(ItemList[slot]);
            ItemList.RemoveAt(slot);
        }
    }

    /// <summary>Anchors a cell at the upper left, and sets its scale and size.</summary>
    private void FitCell(SceneObject cell, float available)
    {
        var transform = (RectTransform)cell.Transform;
        var size = transform.Size;
        if (Stretches(_ItemPrefab!))
        {
            size[1 - ScrollAxis] = available - (2 * spacing[1 - ScrollAxis]);
        }
        transform.AnchorMin = transform.AnchorMax = transform.Pivot = new Vector2(0, 1);
        transform.LocalScale = _ItemPrefab!.Transform.LocalScale * _ItemScale;
        transform.SizeDelta = ResizeItem ? ResizeItemSize : size;
        Layout.Rebuild(transform);
    }

    /// <summary>Whether the cell stretches in its skin to the width of its column or the height of its row.</summary>
    private bool Stretches(SceneObject template)
    {
        var transform = (RectTransform)template.Transform;
        return transform.AnchorMin[1 - ScrollAxis] != transform.AnchorMax[1 - ScrollAxis];
    }

    /// <summary>Shows the items that are visible now, in reused cells that have moved out of sight.</summary>
    private void ShowItem()
    {
        if (LastItemId == CurItemId)
        {
            return;
        }
        var moved = LastItemId is { } last ? CurItemId - last : int.MaxValue; // items by which the list was scrolled
        LastItemId = CurItemId;
        if (moved >= ItemList.Count || moved <= -ItemList.Count)
        {
            Show(0, ItemList.Count);
            return;
        }
        for (var i = 0; i < moved; i++)
        {
            var first = ItemList[0];
            ItemList.RemoveAt(0);
            ItemList.Add(first);
        }
        for (var i = 0; i > moved; i--)
        {
            var end = ItemList[^1];
            ItemList.RemoveAt(ItemList.Count - 1);
            ItemList.Insert(0, end);
        }
        if (moved > 0)
        {
            Show(ItemList.Count - moved, ItemList.Count);
        }
        else
        {
            Show(0, -moved);
        }
    }

    /// <summary>Fills the cells from one index up to another. The cell at the second index isn't filled.</summary>
    private void Show(int from, int to)
    {
        for (var slot = from; slot < to; slot++)
        {
            var cell = ItemList[slot];
            var index = CurItemId + slot;
            cell.SetActive(index < _ItemCount);
            if (index < _ItemCount)
            {
                PlaceCell(cell, index);
                DoItemShow(cell, index);
            }
        }
    }

    private void CalculationContentPos() =>
        ContentPos = Math.Clamp(IsHorizontal ? -_Content.AnchoredPosition.X : _Content.AnchoredPosition.Y, 0, FarthestPos());

    /// <summary>Moves the content, without filling any cells.</summary>
    private void Scroll(float position) => _Content.AnchoredPosition = IsHorizontal ? new Vector2(-position, 0) : new Vector2(0, position);

    private float FarthestPos() => Math.Max(0, _Content.Size[ScrollAxis] - View.RectTransform.Size[ScrollAxis]);

    private float PaddingAfter(int axis) => axis == 0 ? padding.Right : padding.Bottom;
}

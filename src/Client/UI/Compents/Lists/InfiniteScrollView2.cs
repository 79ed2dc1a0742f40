namespace Vantor.UI.Compents;

/// <summary>
/// A list of any length that only has cells for the visible items, and for one more line. It belongs on the content of a scroll
/// view. Cells that leave the view are reused for the items that enter it, and filled through <see cref="_OnItemShow"/>.
/// <code>
/// list._OnItemShow += (cell, index) => cell.GetComponent&lt;MailRow&gt;()!.Show(mails[index]);
/// list.Init(mails.Count, template);
/// </code>
/// A cell is scaled to the width of its column, or to the height of its row if the list scrolls horizontally. A cell that
/// stretches in its skin isn't scaled, but resized.
/// </summary>
public partial class InfiniteScrollView2 : Component
{
    public Padding padding;

    /// <summary>The size of all cells; 0 uses the size of the template.</summary>
    public Vector2 cellSize;

    /// <summary>The space on each side of a cell. The space between two cells is twice as large.</summary>
    public Vector2 spacing;
    public InfiniteScrollViewConstraint constraint = InfiniteScrollViewConstraint.FixedRowCount;
    public int constraintCount = 1;

    /// <summary>Whether items that don't fill the view are in its middle, not at its beginning.</summary>
    public bool isCentred;

    private ScrollView? _scrollView;
    private Vector2 _measuredView;

    /// <summary>The template's size, and the available width or height for which it was measured.</summary>
    private (float Room, Vector2 Size)? _templateSize;

    /// <summary>Index of the item in the first cell at the last update; null if all cells have to be filled again.</summary>
    private int? LastItemId;
    private bool ResizeItem;

    private float _Interval;
    private float _Delay;
    private int _PlayCount;

    public delegate void OnItemShow(SceneObject cell, int index);

    /// <summary>Raised when a cell has to show an item; the arguments are the cell and the item's index.</summary>
    public event OnItemShow? _OnItemShow;

    /// <summary>Raised by <see cref="PlayeAnimation"/> for all cells, to prepare them. <see cref="_OnPlayAnimation"/> then starts each.</summary>
    public event Action<SceneObject>? _OnInitPlayAnimation;
    public event Action<SceneObject>? _OnPlayAnimation;

    public event Action? OnScrollValueChangedEvent;

    public SceneObject? _ItemPrefab { get; private set; }

    public int _ItemCount { get; private set; }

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

    protected int CurItemId { get; set; }

    protected bool IsHorizontal => constraint is InfiniteScrollViewConstraint.FixedRowCount or InfiniteScrollViewConstraint.FixedHeight;

    /// <summary>The axis along which the list scrolls: 0 horizontal, 1 vertical.</summary>
    protected int Way => IsHorizontal ? 0 : 1;

    /// <summary>Number of items side by side: the columns, or the rows if the list scrolls horizontally.</summary>
    protected int Lanes { get; private set; } = 1;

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

    public void Init(int count, SceneObject template, bool Refresh = false, bool ResizeItem = false) => Init(count, template, 0, Refresh, ResizeItem);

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
            DropCells(0);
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

    public int GetCurItemId() => CurItemId;

    public int GetViewCount() => ViewCount;

    /// <summary>Lets the cells appear one after another.</summary>
    /// <param name="Interval">Seconds between two cells.</param>
    public void PlayeAnimation(float Interval)
    {
        _Interval = Interval;
        _Delay = Interval;
        _PlayCount = ItemList.Count;
        foreach (var cell in ItemList)
        {
            _OnInitPlayAnimation?.Invoke(cell);
        }
    }

    /// <summary>Scrolls to an item, but not beyond the end of the list.</summary>
    public virtual void SetContentPosByItemId(int id)
    {
        var step = Math.Max(id, 0) / Lanes;
        ScrollTo(step == 0 ? 0 : (step * ItemSize[Way]) + PaddingBefore(Way));
    }

    /// <summary>Finds the first visible item.</summary>
    protected virtual void CalculationContentItem() =>
        CurItemId = Math.Max(0, (int)MathF.Floor((ContentPos - PaddingBefore(Way)) / ItemSize[Way])) * Lanes;

    /// <summary>Called before the items are measured again.</summary>
    protected virtual void ClearSize()
    {
    }

    /// <summary>Moves a cell to its position in the grid.</summary>
    protected virtual void ResetItemTransform(int x, int y, RectTransform cell) =>
        cell.AnchoredPosition = new Vector2((x * ItemSize.X) + padding.Left, -(y * ItemSize.Y) - padding.Top);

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

    /// <summary>Arranges the list again when the view's size has changed, also for a page that was filled while it was hidden.</summary>
    protected override void LateFrame()
    {
        if (_ItemPrefab != null && View.RectTransform.Size != _measuredView)
        {
            InitItemSize(_ItemPrefab);
            Arrange();
            Scroll(Math.Min(ContentPos, FarthestPos()));
            OnScrollValueChanged(_Content.AnchoredPosition);
        }
    }

    protected void SetContentLength(float length) => _Content.SetSize(Way, length + PaddingBefore(Way) + PaddingAfter(Way));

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
        var step = index / Lanes;
        ResetItemTransform(IsHorizontal ? step : lane, IsHorizontal ? lane : step, (RectTransform)cell.Transform);
    }

    /// <summary>Calculates the size of the grid's cells, how many are side by side, and how many are needed.</summary>
    private void InitItemSize(SceneObject template)
    {
        ClearSize();
        _measuredView = View.RectTransform.Size;
        var way = Way;
        var lane = 1 - Way;
        var room = _measuredView[lane] - PaddingBefore(lane) - PaddingAfter(lane);
        if (_measuredView.X <= 0 || _measuredView.Y <= 0)
        {
            ViewCount = 0; // the view has no size yet
            return;
        }
        var size = cellSize.X > 0 ? cellSize : constraint == InfiniteScrollViewConstraint.Flexible
            ? throw new InvalidOperationException("未初始化ItemSize") : MeasureTemplate(template, room);
        var pitch = size + (2 * spacing);
        var lanes = room / Math.Max(pitch[lane], 1);
        Lanes = Math.Max(1, constraint is not (InfiniteScrollViewConstraint.FixedWidth or InfiniteScrollViewConstraint.FixedHeight) ? constraintCount
            : (int)(cellSize.X > 0 ? MathF.Floor(lanes) : MathF.Round(lanes))); // cells of a given size don't shrink to fit
        _ItemScale = 1;
        if (cellSize.X <= 0)
        {
            pitch[lane] = room / Lanes;
            _ItemScale = Stretches(template) || size[lane] <= 0 ? 1 : Math.Max(pitch[lane] - (2 * spacing[lane]), 1) / size[lane];
            pitch[way] = (size[way] * _ItemScale) + (2 * spacing[way]);
        }
        ItemSize = Vector2.Max(pitch, Vector2.One);
        ViewCount = ((int)MathF.Ceiling(_measuredView[way] / ItemSize[way]) + 1) * Lanes;
    }

    private Vector2 MeasureTemplate(SceneObject template, float room)
    {
        if (_templateSize is not { } known || known.Room != room)
        {
            var probe = SceneObject.Instantiate(template, Transform);
            probe.SetActive(true);
            FitCell(probe, room / Math.Max(1, constraintCount));
            _templateSize = known = (room, ((RectTransform)probe.Transform).Size);
            DestroyNow(probe);
        }
        return known.Size;
    }

    /// <summary>Creates missing cells, and sets the size of all. They have to be filled again afterwards.</summary>
    private void Arrange()
    {
        var lines = (_ItemCount + Lanes - 1) / Lanes;
        (Col_Count, Row_Count) = IsHorizontal ? (lines, Lanes) : (Lanes, lines);
        _Content.SetSize(1 - Way, _measuredView[1 - Way]);
        var length = lines * ItemSize[Way];
        if (isCentred)
        {
            length -= 2 * spacing[Way]; // without the space after the last cell
            var rest = Math.Max(0, (_measuredView[Way] - length) / 2);
            padding = IsHorizontal ? padding with { Left = rest } : padding with { Top = rest };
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
                ItemList[slot].AddComponent<KeptPicture>();
            }
            FitCell(ItemList[slot], ItemSize[1 - Way]);
        }
    }

    /// <summary>Removes the cells from this index on. They are destroyed at the end of the frame, because one of them may be the caller.</summary>
    private void DropCells(int from)
    {
        for (var slot = ItemList.Count - 1; slot >= from; slot--)
        {
            ItemList[slot].SetActive(false);
            Destroy(ItemList[slot]);
            ItemList.RemoveAt(slot);
        }
    }

    /// <summary>Anchors a cell at the upper left, and sets its scale and size. A cell that stretches gets the size of its column or row.</summary>
    private void FitCell(SceneObject cell, float lane)
    {
        var transform = (RectTransform)cell.Transform;
        var size = transform.Size;
        if (Stretches(_ItemPrefab!))
        {
            size[1 - Way] = lane - (2 * spacing[1 - Way]);
        }
        transform.AnchorMin = transform.AnchorMax = transform.Pivot = new Vector2(0, 1);
        transform.LocalScale = _ItemPrefab!.Transform.LocalScale * _ItemScale;
        transform.SizeDelta = ResizeItem ? ResizeItemSize : size;
        Layout.Rebuild(transform);
    }

    private bool Stretches(SceneObject template)
    {
        var transform = (RectTransform)template.Transform;
        return transform.AnchorMin[1 - Way] != transform.AnchorMax[1 - Way];
    }

    /// <summary>Reuses the cells of items that have left the view for those that have entered it.</summary>
    private void ShowItem()
    {
        if (LastItemId == CurItemId)
        {
            return;
        }
        var entered = LastItemId is { } last ? CurItemId - last : int.MaxValue;
        LastItemId = CurItemId;
        if (entered >= ItemList.Count || entered <= -ItemList.Count)
        {
            Show(0, ItemList.Count);
            return;
        }
        for (var i = 0; i < entered; i++)
        {
            var first = ItemList[0];
            ItemList.RemoveAt(0);
            ItemList.Add(first);
        }
        for (var i = 0; i > entered; i--)
        {
            var end = ItemList[^1];
            ItemList.RemoveAt(ItemList.Count - 1);
            ItemList.Insert(0, end);
        }
        if (entered > 0)
        {
            Show(ItemList.Count - entered, ItemList.Count);
        }
        else
        {
            Show(0, -entered);
        }
    }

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

    private void Scroll(float position) => _Content.AnchoredPosition = IsHorizontal ? new Vector2(-position, 0) : new Vector2(0, position);

    private float FarthestPos() => Math.Max(0, _Content.Size[Way] - View.RectTransform.Size[Way]);

    private float PaddingAfter(int axis) => axis == 0 ? padding.Right : padding.Bottom;
}

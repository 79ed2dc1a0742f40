namespace Vantor.UI.Compents;

/// <summary>
/// A list of any length that has only as many cells as can be seen, and one line more. It stands on the content of a scroll
/// view. Cells that leave the view are filled anew for the rows that enter, through <see cref="_OnItemShow"/>.
/// <code>
/// list._OnItemShow += (cell, index) => cell.GetComponent&lt;MailRow&gt;()!.Show(mails[index]);
/// list.Init(mails.Count, template);
/// </code>
/// A cell is scaled to its column (its row, in a list that scrolls across). One that stretches in its skin gets the size
/// of the column instead.
/// </summary>
public partial class InfiniteScrollView2 : Component
{
    public Padding padding;

    /// <summary>The size of all cells; otherwise the template has its own.</summary>
    public Vector2 cellSize;

    /// <summary>Room on both sides of a cell, so that there is twice as much between two.</summary>
    public Vector2 spacing;
    public InfiniteScrollViewConstraint constraint = InfiniteScrollViewConstraint.FixedRowCount;
    public int constraintCount = 1;

    /// <summary>Items that don't fill the view stand in its middle, not at its beginning.</summary>
    public bool isCentred;

    private ScrollView? _scrollView;
    private Vector2 _measuredView;

    /// <summary>The template's size, and the room that it was measured for.</summary>
    private (float Room, Vector2 Size)? _templateSize;

    /// <summary>Number of the first item in the first cell, before the latest movement; none after a new start.</summary>
    private int? LastItemId;
    private bool ResizeItem;

    private float _Interval;
    private float _Delay;
    private int _PlayCount;

    public delegate void OnItemShow(SceneObject cell, int index);

    /// <summary>Fills a cell for an item.</summary>
    public event OnItemShow? _OnItemShow;

    /// <summary>See <see cref="PlayeAnimation"/>: gets a cell ready to appear, and lets it appear.</summary>
    public event Action<SceneObject>? _OnInitPlayAnimation;
    public event Action<SceneObject>? _OnPlayAnimation;

    public event Action? OnScrollValueChangedEvent;

    public SceneObject? _ItemPrefab { get; private set; }

    public int _ItemCount { get; private set; }

    public float _ItemScale { get; private set; } = 1;

    /// <summary>A size forced upon each cell.</summary>
    public Vector2 ResizeItemSize { get; set; }

    /// <summary>The cells in the order of their items, the hidden ones at the end included.</summary>
    public List<SceneObject> ItemList { get; } = [];

    public int Col_Count { get; private set; }

    public int Row_Count { get; private set; }

    /// <summary>From one cell to the next.</summary>
    public Vector2 ItemSize { get; private set; }

    protected RectTransform _Content => (RectTransform)Transform;

    /// <summary>How far the list is scrolled, never beyond its ends.</summary>
    protected float ContentPos { get; private set; }

    protected int CurItemId { get; set; }

    protected bool IsHorizontal => constraint is InfiniteScrollViewConstraint.FixedRowCount or InfiniteScrollViewConstraint.FixedHeight;

    /// <summary>The axis along which the list scrolls: 0 across, 1 down.</summary>
    protected int Way => IsHorizontal ? 0 : 1;

    /// <summary>Items side by side, across the way of the list.</summary>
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

    /// <summary>Shows the items; again whenever they have changed.</summary>
    /// <param name="SelectedId">An item to scroll to.</param>
    /// <param name="Refresh">Stays where the player has scrolled to.</param>
    /// <param name="ResizeItem">Gives each cell the <see cref="cellSize"/>.</param>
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

    /// <summary>The cell that shows an item now, or null.</summary>
    public SceneObject? GetItem(int index)
    {
        var slot = index - CurItemId;
        return slot >= 0 && slot < ItemList.Count && ItemList[slot].ActiveSelf ? ItemList[slot] : null;
    }

    public int GetCurItemId() => CurItemId;

    public int GetViewCount() => ViewCount;

    /// <summary>The cells appear one after the other.</summary>
    /// <param name="Interval">Seconds between two of them.</param>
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

    /// <summary>Scrolls to an item. The last page stays full.</summary>
    public virtual void SetContentPosByItemId(int id)
    {
        var step = Math.Max(id, 0) / Lanes;
        ScrollTo(step == 0 ? 0 : (step * ItemSize[Way]) + PaddingBefore(Way));
    }

    /// <summary>Finds the first item that is seen.</summary>
    protected virtual void CalculationContentItem() =>
        CurItemId = Math.Max(0, (int)MathF.Floor((ContentPos - PaddingBefore(Way)) / ItemSize[Way])) * Lanes;

    /// <summary>The items are about to be measured anew.</summary>
    protected virtual void ClearSize()
    {
    }

    /// <summary>Puts a cell into its place in the grid.</summary>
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

    /// <summary>A window of another size, or a page that was hidden when it was filled, has another grid.</summary>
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

    /// <summary>Scrolls as far as the end allows, and shows what is there.</summary>
    protected void ScrollTo(float position)
    {
        View.Halt();
        Scroll(Math.Clamp(position, 0, FarthestPos()));
        OnScrollValueChanged(_Content.AnchoredPosition);
    }

    /// <summary>Puts a cell into the place of its item.</summary>
    protected void PlaceCell(SceneObject cell, int index)
    {
        var lane = index % Lanes;
        var step = index / Lanes;
        ResetItemTransform(IsHorizontal ? step : lane, IsHorizontal ? lane : step, (RectTransform)cell.Transform);
    }

    /// <summary>Finds out how large the grid's cells are, how many stand side by side and how many are needed.</summary>
    private void InitItemSize(SceneObject template)
    {
        ClearSize();
        _measuredView = View.RectTransform.Size;
        var way = Way;
        var lane = 1 - Way;
        var room = _measuredView[lane] - PaddingBefore(lane) - PaddingAfter(lane);
        if (_measuredView.X <= 0 || _measuredView.Y <= 0)
        {
            ViewCount = 0; // not arranged yet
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
            Fit(probe, room / Math.Max(1, constraintCount));
            _templateSize = known = (room, ((RectTransform)probe.Transform).Size);
            DestroyNow(probe);
        }
        return known.Size;
    }

    /// <summary>Makes the cells that are missing, gives all their size, and forgets what they show.</summary>
    private void Arrange()
    {
        var lines = (_ItemCount + Lanes - 1) / Lanes;
        (Col_Count, Row_Count) = IsHorizontal ? (lines, Lanes) : (Lanes, lines);
        _Content.SetSize(1 - Way, _measuredView[1 - Way]);
        var length = lines * ItemSize[Way];
        if (isCentred)
        {
            length -= 2 * spacing[Way]; // behind the last one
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
            Fit(ItemList[slot], ItemSize[1 - Way]);
        }
    }

    /// <summary>One of them may be calling this, so they go at the end of the frame.</summary>
    private void DropCells(int from)
    {
        for (var slot = ItemList.Count - 1; slot >= from; slot--)
        {
            ItemList[slot].SetActive(false);
            Destroy(ItemList[slot]);
            ItemList.RemoveAt(slot);
        }
    }

    /// <summary>Ties a cell to the upper left and gives it the size that isn't its own.</summary>
    private void Fit(SceneObject cell, float lane)
    {
        var place = (RectTransform)cell.Transform;
        var size = place.Size;
        if (Stretches(_ItemPrefab!))
        {
            size[1 - Way] = lane - (2 * spacing[1 - Way]);
        }
        place.AnchorMin = place.AnchorMax = place.Pivot = new Vector2(0, 1);
        place.LocalScale = _ItemPrefab!.Transform.LocalScale * _ItemScale;
        place.SizeDelta = ResizeItem ? ResizeItemSize : size;
        Layout.Rebuild(place);
    }

    private bool Stretches(SceneObject template)
    {
        var place = (RectTransform)template.Transform;
        return place.AnchorMin[1 - Way] != place.AnchorMax[1 - Way];
    }

    /// <summary>Gives the items that have come into view the cells of those that have left it.</summary>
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

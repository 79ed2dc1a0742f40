namespace Vantor.UI.LayoutManager;

/// <summary>A cell in the layout editor's list: a kind of building to place.</summary>
public sealed class BuildingItem : SkinPart
{
    private const float _longPressSeconds = 0.6f;
    private const float _tipWidth = 300;

    private Image Image_Building = null!;
    private Image Image_Race = null!;
    private Label Text_Num = null!;
    private Label Text_Level = null!;
    private EventPassOn aEventPassOn = null!;
    private BuildingBaseInfo aBuildingInfo = null!;

    /// <summary>Seconds until the current press becomes a long one; 0 without a press, and once the press is long.</summary>
    private float DownTime;

    /// <summary>Whether the current press is a long one, so that a tip is shown.</summary>
    private bool _hasTip;

    /// <summary>Raised when the cell is clicked; the argument is its index in the list.</summary>
    public event Action<int>? ItemClickEvent;

    /// <summary>Raised when a press has become a long one.</summary>
    public event Action? LongPressEvent;

    /// <summary>Index of the cell in the list.</summary>
    public int ItemId { get; private set; }

    /// <summary>Shows a kind of building.</summary>
    /// <param name="Level">Counted from 0.</param>
    /// <param name="count">How many of these buildings the player can place.</param>
    /// <param name="index">Index of the cell in the list.</param>
    public void ShowBuilding(int BuildingId, int Level, int count, int index)
    {
        var icons = UIResourcesMgr.GetInstance();
        aBuildingInfo = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(BuildingId)!;
        ItemId = index;
        Image_Building.Sprite = icons.GetBuildingCardIcon(BuildingId, Level);
        Image_Race.Sprite = icons.GetHeroRaceIcon(aBuildingInfo.Race);
        Text_Level.Text = GameStringMgr.GetInstance().GetLv() + (Level + 1);
        ShowNum(count);
    }

    /// <summary>Shows how many of these buildings the player can place. For a single building, shows no number.</summary>
    public void ShowNum(int count) => Text_Num.Text = count == 1 ? "" : $"X{count}";

    protected override void Created()
    {
        Image_Building = Controls.Get<Image>("Image_Building");
        Image_Race = Controls.Get<Image>("Image_Race");
        Text_Num = Controls.Get<Label>("Text_Num");
        Text_Level = Controls.Get<Label>("Text_Level");
        GetComponent<Button>()!.Clicked.Add(OnClick);
        aEventPassOn = AddComponent<EventPassOn>(); // lets the player scroll the list with a drag that begins on this cell
        aEventPassOn.OnDownEvent += () => DownTime = _longPressSeconds;
        aEventPassOn.OnUpEvent += OnUp;
    }

    protected override void Frame()
    {
        if (DownTime <= 0)
        {
            return;
        }
        DownTime -= Time.Delta;
        if (DownTime <= 0)
        {
            DownTime = 0;
            _hasTip = true;
            LongPressEvent?.Invoke();
            ShowTip();
        }
    }

    /// <summary>Ends the press. A long press also counts as a click, but the button can't report it, because the tip covers the button.</summary>
    private void OnUp()
    {
        DownTime = 0;
        if (_hasTip)
        {
            _hasTip = false;
            OnClick();
        }
    }

    private void OnClick()
    {
        if (!aEventPassOn.Graged) // the press didn't scroll the list
        {
            ItemClickEvent?.Invoke(ItemId);
        }
    }

    /// <summary>Shows a description beside the cell, on the side that has room.</summary>
    private void ShowTip()
    {
        var message = $"<size=24>{Text(aBuildingInfo.NameId)}</size>\n" +
            $"<size=20><color=#9DD6EF>{Text(aBuildingInfo.TextId)}</color></size>";
        var item = (RectTransform)Transform;
        var isAtEdge = item.ToScreen(item.Rect.Center).X + _tipWidth + item.Rect.Size.X > Screen.Width;
        MessagePanelMgr.GetInstance().ShowTip(
            message, Owner, OffectX: isAtEdge ? -0.5f : 0.5f, OffsetY: -0.45f, TipPivotX: isAtEdge ? 1 : 0, TipPivotY: 0,
            FixWidth: _tipWidth, FixHeight: 100, horizontalFit: FitMode.Unconstrained);
    }
}

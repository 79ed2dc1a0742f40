using System.Runtime.InteropServices;
using Vantor.Game.WorldMap;

namespace Vantor.UI.World;

/// <summary>
/// The base class of panels that show a whole map on one page: a chart, which is a picture of the map, and flags. Positions on the page are in canvas
/// units, from the centre of the page.
/// </summary>
public abstract partial class MiniMapBase : UIBase_Panel
{
    /// <summary>Size of the page without zoom. The map fills the page.</summary>
    private static readonly Vector2 mapSize = new(1155, 825);

    /// <summary>The fractions of the chart's width and height that the map fills. The chart is a square, but the map is wider than high.</summary>
    public static readonly Vector2 MapShareOfChart = mapSize / mapSize.X;

    /// <summary>The page, which contains the chart and all flags. It is moved and zoomed.</summary>
    private RectTransform _root = null!;

    /// <summary>Size of the chart without zoom.</summary>
    private Vector2 _imgMapOrignalSize;
    private MiniMapTips _tips = null!;
    private PlayerFlags _playerFlags = null!;
    private MiniMapNode_NPC? _curSelectNpcNode;

    /// <summary>Whether the flags are at their final positions. If not, they are placed in the next frame.</summary>
    private bool _areFlagsPlaced;

    /// <summary>Reused lists for <see cref="SpreadFlags"/>.</summary>
    private readonly List<Vector2> _flagPositions = [];
    private readonly List<Vector2> _flagSizes = [];

    /// <summary>The areas of the flags' icons and names. The player's own flag avoids them.</summary>
    private readonly List<Rect> _flagAreas = [];

    /// <summary>The flag whose tip is open; null for none.</summary>
    public MiniMapNode_NPC? curSelectNpcNode
    {
        get => _curSelectNpcNode;
        set
        {
            if (_curSelectNpcNode == value)
            {
                return;
            }
            _curSelectNpcNode.IfThere(static last => last.ShowOutline(false));
            _tips.Hide();
            _curSelectNpcNode = value;
            if (value != null)
            {
                value.ShowOutline(true);
                _tips.Show(((RectTransform)value.Transform).AnchoredPosition);
                _tips.Init(value, OnTransferClick);
            }
        }
    }

    /// <summary>Begins when a tip closes because its flag is gone. Until it ends, a click was meant for the tip, not for the page.</summary>
    protected ClickPause ClosedTipPause { get; set; }

    /// <summary>The map on which the player is.</summary>
    protected static MapBase Map => WorldMapSystem.Instance.currentMap!;

    /// <summary>The flags of all units except players. Empty in team dungeons, whose flags are of the type <see cref="MiniMapNode"/>.</summary>
    protected List<MiniMapNode_NPC> _allNpcNode { get; } = [];

    /// <summary>The picture of the map. The flags in <see cref="_allNpcNode"/> are its children.</summary>
    protected RectTransform Chart { get; private set; } = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.WorldMap.Prefab.MiniMapPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        CloseWith("Btn_Close");
        _root = (RectTransform)Controls.Get("RootNode").Transform;
        Chart = (RectTransform)Controls.Get("Map").Transform;
        _imgMapOrignalSize = Chart.SizeDelta;
        ShowChart(isSiege: false);
        Controls.Get<Toggle>("Toggle_ShowName").Changed.Add(isOn => _allNpcNode.ForEach(node => node.ShowName(isOn)));
        _tips = Controls.Get("Tips").GetOrAddComponent<MiniMapTips>();
        _playerFlags = new PlayerFlags(this, Controls.Get("Flag_Player"), GetUIPos);
        InitPath();
        InitGestures();
    }

    public override void OnClosed()
    {
        EndGestures();
        EndPath();
        base.OnClosed();
    }

    /// <summary>Converts a point of the map to a position on the page.</summary>
    public Vector2 GetUIPos(Vector3 point) => ((new Vector2(point.X, point.Z) / Map.data.range.Size) - new Vector2(0.5f)) * _root.SizeDelta;

    /// <summary>Converts a point of the screen to the point of the map that the page shows there.</summary>
    public Vector3 GetWorldPos(Vector2 screen)
    {
        var point = ((_root.FromScreen(screen) / _root.SizeDelta) + new Vector2(0.5f)) * Map.data.range.Size;
        return new Vector3(point.X, 0, point.Y);
    }

    /// <summary>Returns the chart of a map.</summary>
    /// <param name="isSiege">Whether the chart of the sea shows the area of the monster siege.</param>
    public static Sprite? LoadChart(MapBase map, bool isSiege)
    {
        var pictures = ABResourcesFolder.GetInstance().UI.WorldMap.Icon;
        var seaChart = isSiege ? pictures.SeaChartSiege_png : pictures.SeaChart_png;
        return AssetBundleLoader.GetInstance().SyncLoadAsset<Sprite>(map is MultiDungeonMap ? pictures.DungeonChart_png : seaChart);
    }

    /// <summary>Updates the open tip when its contents have changed.</summary>
    protected void RefreshTip() => curSelectNpcNode.IfThere(node => _tips.Init(node, OnTransferClick));

    /// <summary>Selects a flag and opens its tip.</summary>
    protected void OnNodeClick(MiniMapNode_NPC node) => curSelectNpcNode = node;

    /// <summary>Called when the player has sent the island to the selected flag. Closes the panel.</summary>
    private void OnTransferClick() => Close();

    /// <summary>Shows the chart of the current map.</summary>
    /// <param name="isSiege">Whether the chart of the sea shows the area of the monster siege.</param>
    protected void ShowChart(bool isSiege) => Chart.GetComponent<Image>()!.Sprite = LoadChart(Map, isSiege);

    /// <summary>Requests new positions for the flags, because some were added or removed, or because the page was zoomed.</summary>
    protected void RequestFlagPlacement() => _areFlagsPlaced = false;

    /// <summary>Moves the players' flags every frame, since islands sail. The other flags are only placed on request.</summary>
    protected override void LateFrame()
    {
        _playerFlags.Move();
        MovePage();
        if (!_areFlagsPlaced)
        {
            SpreadFlags();
            _areFlagsPlaced = true;
        }
        _flagAreas.Clear();
        AddFlagAreas(_flagAreas);
        _playerFlags.Self.Avoid(_flagAreas);
    }

    /// <summary>Adds the areas of all flags, except those of players, to a list.</summary>
    protected virtual void AddFlagAreas(List<Rect> areas)
    {
        foreach (var node in _allNpcNode)
        {
            node.AddAreas(areas, ((RectTransform)node.Transform).AnchoredPosition);
        }
    }

    /// <summary>Places the flags so that as many as possible can be read and clicked, but close to what they mark.</summary>
    private void SpreadFlags()
    {
        _flagPositions.Clear();
        _flagSizes.Clear();
        foreach (var node in _allNpcNode)
        {
            _flagPositions.Add(GetUIPos(node.worldPos));
            _flagSizes.Add(node.Size);
        }
        FlagSpread.Spread(CollectionsMarshal.AsSpan(_flagPositions), CollectionsMarshal.AsSpan(_flagSizes));
        for (var i = 0; i < _allNpcNode.Count; i++)
        {
            _allNpcNode[i].SetPos(_flagPositions[i]);
        }
    }
}

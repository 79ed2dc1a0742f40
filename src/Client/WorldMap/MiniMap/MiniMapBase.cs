using System.Runtime.InteropServices;
using Vantor.Game.WorldMap;

namespace Vantor.UI.World;

/// <summary>
/// A whole map on one page, with flags for people, the player's home and his team. The page can be dragged and zoomed, and a tap on
/// it sends the home there. Places on the page are units of the interface, from its middle.
/// </summary>
public abstract partial class MiniMapBase : UIBase_Panel
{
    /// <summary>The page as it is at first.</summary>
    private static readonly Vector2 mapSize = new(1155, 825);

    /// <summary>The chart is a square picture, and the map this part of it.</summary>
    public static readonly Vector2 ChartPart = mapSize / mapSize.X;

    private RectTransform _root = null!;
    private RectTransform _map = null!;
    private Vector2 _imgMapOrignalSize;
    private MiniMapTips _tips = null!;
    private PlayerFlags _players = null!;
    private MiniMapNode_NPC? _curSelectNpcNode;
    private bool _areFlagsPlaced;

    private readonly List<Vector2> _places = [];
    private readonly List<Vector2> _sizes = [];

    /// <summary>The flag whose tip is open.</summary>
    public MiniMapNode_NPC? curSelectNpcNode
    {
        get => _curSelectNpcNode;
        set
        {
            if (_curSelectNpcNode == value)
            {
                return;
            }
            _curSelectNpcNode.Tell(static last => last.ShowOutline(false));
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

    protected static MapBase Map => WorldMapSystem.Instance.currentMap!;

    /// <summary>Of everybody but players, where zoom and names reach them.</summary>
    protected List<MiniMapNode_NPC> _allNpcNode { get; } = [];

    /// <summary>What the flags of people stand on.</summary>
    protected RectTransform Chart => _map;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.WorldMap.Prefab.MiniMapPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        CloseWith("Btn_Close");
        _root = (RectTransform)Controls.Get("RootNode").Transform;
        _map = (RectTransform)Controls.Get("Map").Transform;
        _imgMapOrignalSize = _map.SizeDelta;
        ShowChart(isSiege: false);
        Controls.Get<Toggle>("Toggle_ShowName").Changed.Add(isOn => _allNpcNode.ForEach(node => node.ShowName(isOn)));
        _tips = Controls.Get("Tips").GetOrAddComponent<MiniMapTips>();
        _players = new PlayerFlags(this, Controls.Get("Flag_Player"), GetUIPos);
        _players.Changed += PlaceFlags;
        InitRoute();
        InitGestures();
    }

    public override void OnClosed()
    {
        EndGestures();
        EndRoute();
        base.OnClosed();
    }

    public Vector2 GetUIPos(Vector3 point) => ((new Vector2(point.X, point.Z) / Map.data.range.Size) - new Vector2(0.5f)) * _root.SizeDelta;

    /// <param name="screen">A point of the screen.</param>
    public Vector3 GetWorldPos(Vector2 screen)
    {
        var place = ((_root.FromScreen(screen) / _root.SizeDelta) + new Vector2(0.5f)) * Map.data.range.Size;
        return new Vector3(place.X, 0, place.Y);
    }

    public static Sprite? LoadChart(MapBase map, bool isSiege)
    {
        var pictures = ABResourcesFolder.GetInstance().UI.WorldMap.Icon;
        return AssetBundleLoader.GetInstance().SyncLoadAsset<Sprite>(map is MultiDungeonMap ? pictures.DungeonChart_png : isSiege ? pictures.SeaChartSiege_png : pictures.SeaChart_png);
    }

    /// <summary>Something that the open tip tells is different now.</summary>
    protected void RefreshTip() => curSelectNpcNode.Tell(node => _tips.Init(node, OnTransferClick));

    protected void OnNodeClick(MiniMapNode_NPC node) => curSelectNpcNode = node;

    /// <summary>The home is on its way.</summary>
    private void OnTransferClick() => Close();

    protected void ShowChart(bool isSiege) => _map.GetComponent<Image>()!.Sprite = LoadChart(Map, isSiege);

    /// <summary>Flags have come or gone, or the page has another size.</summary>
    protected void PlaceFlags() => _areFlagsPlaced = false;

    /// <summary>The players' flags are moved every frame, since homes sail.</summary>
    protected override void LateFrame()
    {
        _players.Move();
        MovePage();
        if (!_areFlagsPlaced)
        {
            SpreadFlags();
            _areFlagsPlaced = true;
        }
    }

    /// <summary>All that live near each other can be read and touched, and nobody stands below a player's face, until that sails on.</summary>
    private void SpreadFlags()
    {
        _places.Clear();
        _sizes.Clear();
        foreach (var player in _players.All)
        {
            _places.Add(player.Place + PlayerFlags.ToFace);
            _sizes.Add(PlayerFlags.Size);
        }
        foreach (var node in _allNpcNode)
        {
            _places.Add(GetUIPos(node.worldPos));
            _sizes.Add(node.Size);
        }
        var players = _players.All.Count;
        FlagSpread.Spread(CollectionsMarshal.AsSpan(_places), CollectionsMarshal.AsSpan(_sizes), players);
        for (var i = 0; i < _allNpcNode.Count; i++)
        {
            _allNpcNode[i].SetPos(_places[players + i]);
        }
    }
}

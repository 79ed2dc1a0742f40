using Vantor.Game.WorldMap;
using Vantor.UI.WorldMap;

namespace Vantor.UI.World;

/// <summary>A flag on the mini-map: somebody, with his name, or what stays for a while, with its time.</summary>
public sealed class MiniMapNode_NPC : SkinPart
{
    /// <summary>Seconds. From then on the time is red.</summary>
    private const int _warnTime = 300;

    private static readonly Color _hurry = Color.Parse("#FF6A5A");

    private UnitData? _data;
    private RedPoint? _redPoint;
    private Action<MiniMapNode_NPC>? _onNodeClick;
    private bool _hasName = true;

    public Vector3 worldPos { get; private set; }

    public NPCInfo npcInfo { get; private set; } = null!;

    public MiniMapNodeType type { get; private set; }

    /// <summary>0 for those who have none.</summary>
    public ulong unitId { get; private set; }

    /// <summary>Whether the player may use what the person leads to.</summary>
    public bool isOpen => npcInfo.Function == 0 || PlayerSys.GetInstance().CheckFunctionOpened((FunctionOpenType)npcInfo.Function);

    /// <param name="index">Its number among the flags.</param>
    public void Init(int index, Vector3 point, NPCInfo npc, Action<MiniMapNode_NPC> onNodeClick, MiniMapNodeType nodeType, UnitData? data, ulong id)
    {
        worldPos = point;
        npcInfo = npc;
        _onNodeClick = onNodeClick;
        type = nodeType;
        _data = data;
        unitId = data?.id ?? id;
        if (type is MiniMapNodeType.Treasure or MiniMapNodeType.TreasureMonster)
        {
            RefreshTime();
        }
        else
        {
            Controls.Get<Label>("Text").Text = Text(npc.NameId);
        }
        if (type is MiniMapNodeType.TreasureNpc or MiniMapNodeType.PrivateMonster)
        {
            Controls.Get<Image>("Picture").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Small(npc.RoleIcon);
        }
        if (type is MiniMapNodeType.Normal or MiniMapNodeType.SiegeNpc && !isOpen)
        {
            _hasName = false;
            Controls.Get<Image>("Icon").SetGrey(true);
        }
        ShowName(true);
        if (SchemeMgr.singleton.GetMiniMapInfoMgr().GetNpcNode(0, npc.Id) is { RewardTips: 1 })
        {
            _redPoint = RedPointCreator.singleton.CreateRedPoint($"MiniMapNode_{index}", Controls.Get("Icon").Transform, Vector2.One, default);
            CheckRedPoint();
        }
    }

    /// <summary>With its name below it.</summary>
    public Vector2 Size
    {
        get
        {
            const float icon = 46;
            const float name = 26;
            const float plate = 16; // around the name
            var isNamed = Controls.Get("TextBg").ActiveSelf;
            return new Vector2(isNamed ? MathF.Max(icon, Controls.Get<Label>("Text").PreferredSize.X + plate) : icon, icon + (isNamed ? name : 0));
        }
    }

    /// <summary>Whoever touches the name means the flag.</summary>
    public bool IsNameAt(Vector2 screen)
    {
        var label = Controls.Get<Label>("Text");
        var place = (RectTransform)label.Transform;
        var (way, size) = (place.FromScreen(screen) - place.Rect.Center, new Vector2(label.PreferredSize.X, place.Rect.Height));
        return Controls.Get("TextBg").ActiveSelf && MathF.Abs(way.X) <= size.X / 2 && MathF.Abs(way.Y) <= size.Y / 2;
    }

    public void SetPos(Vector2 place) => ((RectTransform)Transform).AnchoredPosition = place;

    /// <summary>Nobody is called by his name as long as he has nothing to offer.</summary>
    public void ShowName(bool isOn) => Controls.Get("TextBg").SetActive(isOn && _hasName);

    public void ShowOutline(bool isOn) => Controls.Get("Outline").SetActive(isOn && type != MiniMapNodeType.Treasure);

    protected override void Created()
    {
        ShowOutline(false);
        Controls.OnClick("Icon", () => _onNodeClick?.Invoke(this));
        SysTimer.GetInstance().AddOneSecondTimer(OneSecondTimer);
    }

    protected override void Destroyed() => SysTimer.GetInstance().RemoveOneSecondTimer(OneSecondTimer);

    private void OneSecondTimer(float elapsed)
    {
        RefreshTime();
        CheckRedPoint();
    }

    private void RefreshTime()
    {
        var left = _data switch { TreasureNpcData island => island.disableLeftTime, TreasureMonsterData monster => monster.destroyLeftTime, _ => 0 };
        if (left > 0)
        {
            var label = Controls.Get<Label>("Text");
            label.Text = UITools.GetInstance().FormateTime(left);
            label.Color = left <= _warnTime ? _hurry : Color.White;
        }
    }

    private void CheckRedPoint() =>
        _redPoint?.RefreshRedPointNum(WorldUIUtil.singleton.CheckFunctionRedPoint((FunctionOpenType)npcInfo.Function) ? 1 : 0);
}

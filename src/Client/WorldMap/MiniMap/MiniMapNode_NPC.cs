using Vantor.Game.WorldMap;
using Vantor.UI.WorldMap;

namespace Vantor.UI.World;

/// <summary>A flag that marks a unit on the mini-map. The flag shows the unit's name or, for treasures and their guards, the time left.</summary>
public sealed class MiniMapNode_NPC : MapFlag
{
    /// <summary>The time is red when at most this many seconds are left.</summary>
    private const int _warnTime = 300;

    private static readonly Color _warningColor = Color.Parse("#FF6A5A");

    /// <summary>The unit; null for lords (strong monsters) and besieged NPCs, which may be too far away to be loaded.</summary>
    private UnitData? _data;
    private Action<MiniMapNode_NPC>? _onNodeClick;
    private bool _hasName = true;

    public Vector3 worldPos { get; private set; }

    public NPCInfo npcInfo { get; private set; } = null!;

    public MiniMapNodeType type { get; private set; }

    /// <summary>Id of the unit; 0 if it isn't known.</summary>
    public ulong unitId { get; private set; }

    /// <summary>Whether the player has unlocked the feature to which the NPC leads; true if there is none.</summary>
    public bool isOpen => npcInfo.Function == 0 || PlayerSys.GetInstance().CheckFunctionOpened((FunctionOpenType)npcInfo.Function);

    /// <param name="index">Index of the flag, used to name its red dot.</param>
    /// <param name="data">The unit; null for lords (strong monsters) and besieged NPCs, which may be too far away to be loaded.</param>
    /// <param name="id">Id of a unit without <paramref name="data"/>; 0 if it isn't known.</param>
    public void Init(int index, Vector3 point, NPCInfo npc, Action<MiniMapNode_NPC> onNodeClick, MiniMapNodeType nodeType, UnitData? data, ulong id)
    {
        const int mainMap = 0;
        worldPos = point;
        npcInfo = npc;
        _onNodeClick = onNodeClick;
        type = nodeType;
        _data = data;
        unitId = data?.id ?? id;
        if (type is MiniMapNodeType.Treasure or MiniMapNodeType.TreasureMonster) // a treasure or its guard, which disappear after some time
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
        if (SchemeMgr.singleton.GetMiniMapInfoMgr().GetNpcNode(mainMap, npc.Id) is { RewardTips: 1 }) // the NPC is marked while a reward is available
        {
            Controls.ShowWhile("RedPoint", () => WorldUIUtil.singleton.CheckFunctionRedPoint((FunctionOpenType)npc.Function));
            Controls.Get("RedPoint").Name = $"RedPoint_MiniMapNode_{index}";
        }
    }

    /// <summary>Whether the flag's name is at a point of the screen.</summary>
    public bool IsNameAt(Vector2 screen)
    {
        var label = Controls.Get<Label>("Text");
        var transform = (RectTransform)label.Transform;
        var (offset, size) = (transform.FromScreen(screen) - transform.Rect.Center, new Vector2(label.PreferredSize.X, transform.Rect.Height));
        return Controls.Get("TextBg").ActiveSelf && MathF.Abs(offset.X) <= size.X / 2 && MathF.Abs(offset.Y) <= size.Y / 2;
    }

    public void SetPos(Vector2 position) => ((RectTransform)Transform).AnchoredPosition = position;

    /// <summary>Shows or hides the name. The names of most NPCs stay hidden until the player has unlocked their feature.</summary>
    public void ShowName(bool isOn) => Controls.Get("TextBg").SetActive(isOn && _hasName);

    /// <summary>Shows or hides the outline of a selected flag. Treasures have none.</summary>
    public void ShowOutline(bool isOn) => Controls.Get("Outline").SetActive(isOn && type != MiniMapNodeType.Treasure);

    protected override void Created()
    {
        ShowOutline(false);
        Controls.OnClick("Icon", () => _onNodeClick?.Invoke(this));
        SysTimer.GetInstance().AddOneSecondTimer(OneSecondTimer);
    }

    protected override void Destroyed() => SysTimer.GetInstance().RemoveOneSecondTimer(OneSecondTimer);

    private void OneSecondTimer(float elapsed) => RefreshTime();

    private void RefreshTime()
    {
        var seconds = _data switch
        {
            TreasureNpcData treasure => treasure.disableLeftTime, // despite its name, this is an island with a treasure
            TreasureMonsterData guard => guard.destroyLeftTime,
            _ => 0,
        };
        if (seconds > 0)
        {
            var label = Controls.Get<Label>("Text");
            label.Text = UITools.GetInstance().FormateTime(seconds);
            label.Color = seconds <= _warnTime ? _warningColor : Color.White;
        }
    }
}

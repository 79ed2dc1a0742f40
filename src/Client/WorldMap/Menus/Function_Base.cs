using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.WorldMap;

/// <summary>
/// What can be done with somebody on the map: the buttons for him, and what they lead to. One object serves all units of its
/// kind, one after the other, until the player leaves the map.
/// </summary>
public abstract class Function_Base
{
    public OpenSource openSource { get; private set; }

    public EUnitType unitType { get; private set; }

    /// <summary>A player's id for homes.</summary>
    public ulong unitId { get; private set; }

    /// <summary>The row of the monster or person that a jump has led to.</summary>
    public int extraId { get; private set; }

    /// <summary>Null when he isn't on the map. Who was far away when a jump opened his menu is there a moment later.</summary>
    public UnitLogic? unitLogic
    {
        get => field ??= openSource == OpenSource.OtherUI ? WorldUIUtil.singleton.GetUnitLogicByExtraId(unitType, extraId) : null;
        private set;
    }

    /// <summary>In their order.</summary>
    public List<FunctionBtnStyle> showBtns { get; } = [];

    /// <summary>Closes the bar with the buttons; null while it shows another menu or none.</summary>
    public Action? ToDoCloseUI { get; set; }

    /// <summary>Draws the buttons anew.</summary>
    public Action? ToDoRefreshUI { get; set; }

    /// <summary>A line below the name.</summary>
    public virtual string info => "";

    protected static HomeLogic? _myHomeLogic =>
        WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) as HomeLogic;

    /// <summary>The cell of the player's own home.</summary>
    protected static Vector2Int _homePos => _myHomeLogic?.data.cellPos ?? default;

    protected static UnitLayoutInfo _unitLayoutInfo => WorldMapSystem.Instance.currentMap!.logic.homeLayerLogic.unitLayoutInfo;

    public int npcId => openSource == OpenSource.OtherUI ? extraId : WorldUIUtil.singleton.GetNpcId(unitType, unitId);

    public void InitData(OpenSource source, EUnitType type, ulong id)
    {
        showBtns.Clear();
        openSource = source;
        unitType = type;
        unitId = id;
        extraId = 0;
        unitLogic = WorldMapSystem.Instance.GetUnitLogic(type, id);
        if (unitLogic != null)
        {
            Init();
        }
    }

    /// <param name="npcId">Who, as the design tables number him.</param>
    public void InitData(OpenSource source, int npcId)
    {
        showBtns.Clear();
        openSource = source;
        extraId = npcId;
        var type = FindType(npcId);
        unitLogic = WorldUIUtil.singleton.GetUnitLogicByExtraId(type, npcId);
        (unitType, unitId) = unitLogic == null ? (type, 0) : (unitLogic.data.uType, unitLogic.data.id);
        if (unitLogic != null || type == EUnitType.SiegeNpc)
        {
            Init();
        }
    }

    /// <summary>The player leaves the map.</summary>
    public void FreeDate()
    {
        showBtns.Clear();
        Free();
    }

    /// <summary>Fills <see cref="showBtns"/> for the unit.</summary>
    public abstract void Init();

    /// <summary>Ends what still waits: timers, cooldowns.</summary>
    public virtual void Free()
    {
    }

    /// <summary>Every frame while the bar shows this menu.</summary>
    public virtual void Update(bool isOutOfScreen)
    {
    }

    /// <summary>The player's own home has arrived where this menu, or the tap before it, has sent it.</summary>
    public virtual void OnMoveArrived(EPathSource source)
    {
    }

    /// <summary>The bar shows this menu no more.</summary>
    public virtual void OnClose() => ToDoCloseUI = ToDoRefreshUI = null;

    /// <summary>The cell beside a monster or a person where the player's home can come; null for none.</summary>
    protected Vector2Int? PlaceBeside => _unitLayoutInfo.GetApproachPos_NPC(unitType, unitId, out var cell) ? cell : null;

    /// <summary>The player's home stands as near as it can come.</summary>
    protected bool IsBeside()
    {
        var map = WorldMapSystem.Instance.currentMap!;
        var home = map.GetServerWorldPosByHomePos(_homePos);
        var cell = PlaceBeside ?? unitLogic!.data.cellPos;
        return cell == _homePos || map.GetNearestValidPoint(home, map.GetServerWorldPosByHomePos(cell)) == home;
    }

    /// <summary>Of which kind the one is to whom a jump has led.</summary>
    protected virtual EUnitType FindType(int npcId) => EUnitType.NormalNpc;
}

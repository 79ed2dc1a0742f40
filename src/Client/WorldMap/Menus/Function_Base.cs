using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.WorldMap;

/// <summary>
/// The base class of the menus for units on the map: which buttons a menu has, and what they do. One instance serves all units of its kind. A menu usually
/// opens after a tap on a unit. A menu also opens after a jump: the player's island disappears, and appears again beside a distant monster or NPC.
/// </summary>
public abstract class Function_Base
{
    /// <summary>What has opened the menu. <see cref="OpenSource.OtherUI"/> stands for a jump.</summary>
    public OpenSource openSource { get; private set; }

    public EUnitType unitType { get; private set; }

    /// <summary>Id of the unit; for a player's island, the player's id.</summary>
    public ulong unitId { get; private set; }

    /// <summary>The unit's id in the NPC table if the player's island has jumped to the unit; 0 if not.</summary>
    public int extraId { get; private set; }

    /// <summary>The menu's unit; null if the unit isn't on the map. After a jump, also null until the server has reported the unit.</summary>
    public UnitLogic? unitLogic
    {
        get => field ??= openSource == OpenSource.OtherUI ? WorldUIUtil.singleton.GetUnitLogicByExtraId(unitType, extraId) : null;
        private set;
    }

    /// <summary>The buttons of the menu, in order.</summary>
    public List<FunctionBtnStyle> showBtns { get; } = [];

    /// <summary>Closes the menu; null while the menu isn't open.</summary>
    public Action? ToDoCloseUI { get; set; }

    /// <summary>Redraws the buttons; null while the menu isn't open.</summary>
    public Action? ToDoRefreshUI { get; set; }

    /// <summary>Additional text below the name; empty for none.</summary>
    public virtual string info => "";

    protected static HomeLogic? _myHomeLogic =>
        WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) as HomeLogic;

    /// <summary>The cell of the player's own island.</summary>
    protected static Vector2Int _homePos => _myHomeLogic?.data.cellPos ?? default;

    protected static UnitLayoutInfo _unitLayoutInfo => WorldMapSystem.Instance.currentMap!.logic.homeLayerLogic.unitLayoutInfo;

    /// <summary>The unit's id in the NPC table; 0 for a player's island, -1 if unknown.</summary>
    public int npcId => openSource == OpenSource.OtherUI ? extraId : WorldUIUtil.singleton.GetNpcId(unitType, unitId);

    /// <summary>Prepares the menu for a unit whose type and id are known, for example after a tap.</summary>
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

    /// <summary>Prepares the menu after a jump, when only the unit's id in the NPC table is known.</summary>
    /// <param name="npcId">Id of the monster or NPC in the NPC table.</param>
    public void InitData(OpenSource source, int npcId)
    {
        showBtns.Clear();
        openSource = source;
        extraId = npcId;
        var type = FindTypeAfterJump(npcId);
        unitLogic = WorldUIUtil.singleton.GetUnitLogicByExtraId(type, npcId);
        (unitType, unitId) = unitLogic == null ? (type, 0) : (unitLogic.data.uType, unitLogic.data.id);
        if (unitLogic != null || type == EUnitType.SiegeNpc) // the menu of a besieged NPC only opens a panel, so the NPC needn't be on the map
        {
            Init();
        }
    }

    /// <summary>Removes the buttons and stops timers. To be called when the player leaves the map.</summary>
    public void FreeDate()
    {
        showBtns.Clear();
        Free();
    }

    /// <summary>Fills <see cref="showBtns"/> for the unit.</summary>
    public abstract void Init();

    /// <summary>Stops what is still running, such as timers and cooldowns.</summary>
    public virtual void Free()
    {
    }

    /// <summary>Called every frame while the menu is open, but not after a jump, and not on the maps for guild bosses and guild hunts.</summary>
    /// <param name="isOutOfScreen">Whether the unit has left the screen.</param>
    public virtual void Update(bool isOutOfScreen)
    {
    }

    /// <summary>Called when the player's own island has arrived at its target.</summary>
    /// <param name="source">The purpose of the march or jump.</param>
    public virtual void OnMoveArrived(EPathSource source)
    {
    }

    /// <summary>Called when the menu has been closed.</summary>
    public virtual void OnClose() => ToDoCloseUI = ToDoRefreshUI = null;

    /// <summary>The cell beside a monster or an NPC to which the player's island can go; null for none.</summary>
    protected Vector2Int? CellBeside => _unitLayoutInfo.GetApproachPos_NPC(unitType, unitId, out var cell) ? cell : null;

    /// <summary>Whether the player's island is as close to the unit as it can get.</summary>
    protected bool IsBeside()
    {
        var map = WorldMapSystem.Instance.currentMap!;
        var home = map.GetServerWorldPosByHomePos(_homePos);
        var cell = CellBeside ?? unitLogic!.data.cellPos;
        return cell == _homePos || map.GetNearestValidPoint(home, map.GetServerWorldPosByHomePos(cell)) == home;
    }

    /// <summary>Returns the type of the unit to which the player's island has jumped.</summary>
    /// <param name="npcId">The unit's id in the NPC table.</param>
    protected virtual EUnitType FindTypeAfterJump(int npcId) => EUnitType.NormalNpc;
}

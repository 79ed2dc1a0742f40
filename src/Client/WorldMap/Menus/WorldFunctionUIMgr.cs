using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.WorldMap;

/// <summary>
/// What a tap on the map does: the player's home sails there, and whoever is there shows what can be done with him. The main
/// screen owns it.
/// </summary>
public sealed class WorldFunctionUIMgr
{
    /// <summary>Those that the player has met on this visit to the map.</summary>
    private readonly Dictionary<Type, Function_Base> _menus = [];

    /// <summary>The last one that has opened; it hears of arrivals.</summary>
    private Function_Base? _curFunc;

    public Function_Player playerFunc => Menu<Function_Player>();

    public Function_NPC npcFunc => Menu<Function_NPC>();

    public Function_Monster monsterFunc => Menu<Function_Monster>();

    public Function_Treasure treasureFunc => Menu<Function_Treasure>();

    public Function_Monster_Guild guildMonsterFunc => Menu<Function_Monster_Guild>();

    /// <param name="topBase">Where the menus are drawn.</param>
    public void OnWorldMapEnter(SceneObject topBase)
    {
    }

    public void OnWorldMapExit()
    {
        foreach (var menu in _menus.Values)
        {
            menu.FreeDate();
        }
        _menus.Clear();
        _curFunc = null;
    }

    /// <summary>Every frame on maps where homes sail freely.</summary>
    public void OnUpdate()
    {
    }

    public void OnGesture(OpenSource source, GestureInfo tap)
    {
        if (tap.unitType == EUnitType.None)
        {
            WorldUIUtil.singleton.MoveToTargetPos(tap.worldPos, EPathSource.ToTarget);
        }
    }

    /// <summary>Closes the menu, and the list of those who share a place.</summary>
    public void HideUI()
    {
    }

    public void OnHomeMoveArrived(PathData.ArrivedAttachment arrival) => _curFunc?.OnMoveArrived(arrival.flag);

    /// <summary>Whoever was the aim of the jump shows what can be done with him.</summary>
    public void OnHomeTransferArrived(PathData.ArrivedAttachment arrival)
    {
    }

    public void OnPvpStateSet(bool isPvp)
    {
    }

    /// <summary>An opponent is being sought, or no longer.</summary>
    public void OnBorderlandMatch()
    {
    }

    /// <summary>The menu for a kind of unit; null for those that have none here.</summary>
    private Function_Base? MenuOf(EUnitType type) => type switch
    {
        EUnitType.Home => playerFunc,
        EUnitType.NormalNpc or EUnitType.SiegeNpc => npcFunc,
        EUnitType.TreasureNpc => treasureFunc,
        _ when type.isTargetType(EUnitType.Monster) => WorldMapSystem.Instance.currentMap is GuildBossMap ? guildMonsterFunc : monsterFunc,
        _ => null,
    };

    private T Menu<T>() where T : Function_Base, new()
    {
        if (!_menus.TryGetValue(typeof(T), out var menu))
        {
            _menus[typeof(T)] = menu = new T();
        }
        return (T)menu;
    }
}

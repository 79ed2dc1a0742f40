using BattleServerMsg;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BattleScheduler
{
    public GameSpeed speedFactor => CurGameSpd;

    /// <summary>Ends the battle, and drops this instance. The next use creates a new one.</summary>
    public override void Dispose()
    {
        UnregisterNetMsg();
        FinishBattle(onFinish: null);
        base.Dispose();
    }

    private void UnregisterNetMsg()
    {
        msgDisposes.DisposeAll();
        _hasServerHandlers = false;
    }

    /// <summary>Does nothing, because the players' actions arrive with the confirmed frames.</summary>
    public static void Resp_Battle_PlayerOperation(MSG_RESP_PLAYER_ACTION reply)
    {
    }

    /// <summary>Returns whether a kind of battle is fought or replayed. Editor and practice battles count as replays.</summary>
    public static E_Pattern GetPattern(E_CombatType type) => type is E_CombatType.Editor or E_CombatType.Trial ? E_Pattern.Record : E_Pattern.Battle;

    /// <summary>Returns the table ids of a player's buildings; none if the player doesn't meet the condition.</summary>
    /// <param name="condition">Returns whether to include this player's buildings; null to include them always.</param>
    public static List<int> CreatePlayerBuildingsByID(RoleData role, Func<RoleData, bool>? condition = null) =>
        [.. BuildingsOf(role, condition).Select(static unit => unit.tableId)];

    /// <summary>Creates an entity of this kind, and adds two further components to it.</summary>
    public static Entity NewEntityWith<T1, T2>(E_Entity kind, out Comp_Entity comp, out T1 first, out T2 second)
        where T1 : class, new()
        where T2 : class, new()
    {
        var entity = NewEntityWith(kind, out comp, out first);
        second = entity.Add<T2>();
        return entity;
    }

    /// <summary>Creates an entity of this kind, and adds three further components to it.</summary>
    public static Entity NewEntityWith<T1, T2, T3>(E_Entity kind, out Comp_Entity comp, out T1 first, out T2 second, out T3 third)
        where T1 : class, new()
        where T2 : class, new()
        where T3 : class, new()
    {
        var entity = NewEntityWith(kind, out comp, out first, out second);
        third = entity.Add<T3>();
        return entity;
    }

    /// <summary>Creates an empty group of systems, which the caller has to run.</summary>
    public SystemGroup NewSystem() => _world!.NewSystems();

    /// <summary>Adds triggers: actions that begin in certain logic frames. Ignores null.</summary>
    public static void AddTriggerActions(params ReadOnlySpan<BaseTriggerData?> triggers)
    {
        foreach (var trigger in triggers)
        {
            AddTriggerAction(trigger);
        }
    }

    /// <summary>Returns the system with this name; null if there is none, or if it has another type.</summary>
    public T? GetSystem<T>(SystemGroup? systems, string name) where T : class => systems?.Find(name) as T;

    /// <summary>Stops the battle's systems until <see cref="ECSWorld_Run"/> is called. The clock continues, so the frames in between are lost.</summary>
    public void ECSWorld_Stop() => Switch(false);
}

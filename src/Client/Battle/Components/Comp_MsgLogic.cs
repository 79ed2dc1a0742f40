using Vantor.BattleEngine;

namespace Vantor.Battle.Components;

/// <summary>The handlers for the messages that the battle rules send during a battle, and the id of this battle.</summary>
public sealed class Comp_MsgLogic
{
    // The handlers for each kind of message.
    public readonly MsgHandlers<BMSG_REFLASH_FPS> Action_RefreshFPS = new(); // a logic frame has ended
    public readonly MsgHandlers<BMSG_CREATE_PLAYER> Action_CreatePlayer = new();
    public readonly MsgHandlers<BMSG_CREATE_ENTITY> Action_CreateEntity = new();
    public readonly MsgHandlers<BMSG_ENTITY_MOVE> Action_MoveEntity = new();
    public readonly MsgHandlers<BMSG_LOCK_TARGET> Action_LockTarget = new(); // heroes have chosen whom to attack
    public readonly MsgHandlers<BMSG_ENTITY_ATTACK> Action_EntitySkill = new();
    public readonly MsgHandlers<BMSG_ENTITY_BEATTACK> Action_EntityGetHit = new();
    public readonly MsgHandlers<BMSG_ENTITY_BUFF> Action_EntityBuffAction = new(); // a buff begins, takes effect or ends
    public readonly MsgHandlers<BMSG_ENTITY_DEAD> Action_EntityDead = new();
    public readonly MsgHandlers<BMSG_RESULT> Action_CombatResult = new();
    public readonly MsgHandlers<BMSG_RELEASE_MAGIC> Action_ReleaseMagic = new(); // a player casts a spell; not sent at present
    public readonly MsgHandlers<BMSG_CANCEL_BEHAVIOR> Action_CancelBev = new(); // units are interrupted, for example by a stun
    public readonly MsgHandlers<BMSG_SYNC_PLAYER_PROPERTY> Action_SyncPlayer = new(); // the health of players' cores has changed
    public readonly MsgHandlers<BMSG_SYNC_ENTITY_PROPERTY> Action_SyncProperty = new(); // another value of units or players has changed, such as energy
    public readonly MsgHandlers<BMSG_STATISTICS_DATA> Action_GetBattleStatitics = new(); // the damage done so far, which the client has asked for
    public readonly MsgHandlers<BMSG_REVIVI_HERO> Action_ReviviHero = new(); // a hero has left the field, and can be sent again after some time
    public readonly MsgHandlers<BMSG_OPERATION_CONFIRM> Action_OperationConfirm = new(); // the answer to a player's order
    public readonly MsgHandlers<BMSG_CREATE_ARMY> Action_CreateArmy = new();
    public readonly MsgHandlers<BMSG_ENTITY_REBIRTH> Action_EntityRebirth = new(); // fallen units revive on the field
    public readonly MsgHandlers<BMSG_DESTORY_PLAYER> Action_DestroyPlayer = new();

    private readonly Dictionary<BMsgTypes, IMsgHandlers> _handlers;

    public Comp_MsgLogic() => _handlers = new()
    {
        [BMsgTypes._BMSG_REFLASH_FPS] = Action_RefreshFPS,
        [BMsgTypes._BMSG_CREATE_PLAYER] = Action_CreatePlayer,
        [BMsgTypes._BMSG_CREATE_ENTITY] = Action_CreateEntity,
        [BMsgTypes._BMSG_ENTITY_MOVE] = Action_MoveEntity,
        [BMsgTypes._BMSG_LOCK_TARGET] = Action_LockTarget,
        [BMsgTypes._BMSG_ENTITY_ATTACK] = Action_EntitySkill,
        [BMsgTypes._BMSG_ENTITY_BEATTACK] = Action_EntityGetHit,
        [BMsgTypes._BMSG_ENTITY_BUFF] = Action_EntityBuffAction,
        [BMsgTypes._BMSG_ENTITY_DEAD] = Action_EntityDead,
        [BMsgTypes._BMSG_RESULT] = Action_CombatResult,
        [BMsgTypes._BMSG_RELEASE_MAGIC] = Action_ReleaseMagic,
        [BMsgTypes._BMSG_CANCEL_BEHAVIOR] = Action_CancelBev,
        [BMsgTypes._BMSG_MARK_PARAMETER] = Action_SyncPlayer, // despite its name, the message type of BMSG_SYNC_PLAYER_PROPERTY
        [BMsgTypes._BMSG_SYNC_ENTITY_PROPERTY] = Action_SyncProperty,
        [BMsgTypes._BMSG_STATISTICS_DATA] = Action_GetBattleStatitics,
        [BMsgTypes._BMSG_REVIVI_HERO] = Action_ReviviHero,
        [BMsgTypes._BMSG_OPERATION_CONFIRM] = Action_OperationConfirm,
        [BMsgTypes._BMSG_CREATE_ARMY] = Action_CreateArmy,
        [BMsgTypes._BMSG_ENTITY_REBIRTH] = Action_EntityRebirth,
        [BMsgTypes._BMSG_DESTORY_PLAYER] = Action_DestroyPlayer,
    };

    public ulong BattleID { get; set; }

    /// <summary>Whether the battle rules continue to compute the battle.</summary>
    public bool logicEnable { get; set; } = true;

    /// <summary>Passes a message on to its handlers. Returns false if this kind of message is unknown.</summary>
    /// <param name="message">The bytes of the message's struct, such as <see cref="BMSG_ENTITY_MOVE"/>.</param>
    public bool Dispatch(BMsgTypes kind, ReadOnlySpan<byte> message)
    {
        if (!_handlers.TryGetValue(kind, out var handlers))
        {
            return false;
        }
        handlers.Dispatch(message);
        return true;
    }

    /// <summary>Removes all handlers of all messages.</summary>
    public void UnregisterMsg()
    {
        foreach (var handlers in _handlers.Values)
        {
            handlers.Clear();
        }
    }

    public void Reset()
    {
        BattleID = 0;
        logicEnable = true;
        UnregisterMsg();
    }
}

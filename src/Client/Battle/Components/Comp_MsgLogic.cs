using Vantor.BattleEngine;

namespace Vantor.Battle.Components;

/// <summary>The battle that the engine computes, and who hears what happens in it.</summary>
public sealed class Comp_MsgLogic
{
    public Action<BMSG_CREATE_PLAYER>? Action_CreatePlayer;
    public Action<BMSG_CREATE_ENTITY>? Action_CreateEntity;
    public Action<BMSG_ENTITY_ATTACK>? Action_EntitySkill;
    public Action<BMSG_ENTITY_BEATTACK>? Action_EntityGetHit;
    public Action<BMSG_ENTITY_BUFF>? Action_EntityBuffAction;
    public Action<BMSG_ENTITY_DEAD>? Action_EntityDead;
    public Action<BMSG_ENTITY_MOVE>? Action_MoveEntity;
    public Action<BMSG_LOCK_TARGET>? Action_LockTarget;
    public Action<BMSG_RELEASE_MAGIC>? Action_ReleaseMagic;
    public Action<BMSG_RESULT>? Action_CombatResult;
    public Action<BMSG_CANCEL_BEHAVIOR>? Action_CancelBev;
    public Action<BMSG_SYNC_PLAYER_PROPERTY>? Action_SyncPlayer;
    public Action<BMSG_SYNC_ENTITY_PROPERTY>? Action_SyncProperty;
    public Action<BMSG_STATISTICS_DATA>? Action_GetBattleStatitics;
    public Action<BMSG_REVIVI_HERO>? Action_ReviviHero;
    public Action<BMSG_OPERATION_CONFIRM>? Action_OperationConfirm;
    public Action<BMSG_CREATE_ARMY>? Action_CreateArmy;
    public Action<BMSG_ENTITY_REBIRTH>? Action_EntityRebirth;
    public Action<BMSG_DESTORY_PLAYER>? Action_DestroyPlayer;

    public ulong BattleID { get; set; }

    /// <summary>The engine goes on computing.</summary>
    public bool logicEnable { get; set; } = true;

    public void Reset()
    {
        BattleID = 0;
        logicEnable = true;
        ClearActions();
    }

    public void ClearActions()
    {
        Action_CreatePlayer = null;
        Action_CreateEntity = null;
        Action_EntitySkill = null;
        Action_EntityGetHit = null;
        Action_EntityBuffAction = null;
        Action_EntityDead = null;
        Action_MoveEntity = null;
        Action_LockTarget = null;
        Action_ReleaseMagic = null;
        Action_CombatResult = null;
        Action_CancelBev = null;
        Action_SyncPlayer = null;
        Action_SyncProperty = null;
        Action_GetBattleStatitics = null;
        Action_ReviviHero = null;
        Action_OperationConfirm = null;
        Action_CreateArmy = null;
        Action_EntityRebirth = null;
        Action_DestroyPlayer = null;
    }
}

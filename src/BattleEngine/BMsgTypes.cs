namespace Vantor.BattleEngine;

/// <summary>The kinds of messages that the battle rules send. Each has a record with the same name.</summary>
public enum BMsgTypes
{
    _BMSG_REFLASH_FPS = 9000,
    _BMSG_CREATE_PLAYER = 9001,
    _BMSG_CREATE_ENTITY = 9002,
    _BMSG_ENTITY_MOVE = 9003,
    _BMSG_LOCK_TARGET = 9004,
    _BMSG_ENTITY_ATTACK = 9005,
    _BMSG_ENTITY_BEATTACK = 9006,
    _BMSG_ENTITY_BUFF = 9007,
    _BMSG_ENTITY_DEAD = 9008,
    _BMSG_RESULT = 9009,
    _BMSG_RELEASE_MAGIC = 9010,
    _BMSG_CANCEL_BEHAVIOR = 9011,
    /// <summary>A value of players has changed. The record is <see cref="BMSG_SYNC_PLAYER_PROPERTY"/>.</summary>
    _BMSG_MARK_PARAMETER = 9012,
    _BMSG_SYNC_ENTITY_PROPERTY = 9013,
    _BMSG_STATISTICS_DATA = 9014,
    /// <summary>Never sent, and has no record.</summary>
    _BMSG_RESP_SUMMON_UPDATE = 9015,
    _BMSG_REVIVI_HERO = 9016,
    _BMSG_OPERATION_CONFIRM = 9017,
    _BMSG_CREATE_ARMY = 9018,
    _BMSG_ENTITY_REBIRTH = 9019,
    _BMSG_DESTORY_PLAYER = 9020,
}

namespace Vantor.BattleEngine;

/// <summary>The kinds of messages that the battle rules send. The record of each has the same name without the first underscore.</summary>
public enum BMsgTypes
{
    /// <summary>A logic frame has ended.</summary>
    _BMSG_REFLASH_FPS = 9000,
    _BMSG_CREATE_PLAYER = 9001,
    /// <summary>A unit appears, such as a hero or a building.</summary>
    _BMSG_CREATE_ENTITY = 9002,
    /// <summary>A unit or an island moves.</summary>
    _BMSG_ENTITY_MOVE = 9003,
    /// <summary>Heroes have chosen new targets.</summary>
    _BMSG_LOCK_TARGET = 9004,
    /// <summary>A unit begins an attack or a skill.</summary>
    _BMSG_ENTITY_ATTACK = 9005,
    /// <summary>Units are hit or healed.</summary>
    _BMSG_ENTITY_BEATTACK = 9006,
    /// <summary>A buff begins, takes effect or ends.</summary>
    _BMSG_ENTITY_BUFF = 9007,
    /// <summary>Units have no health left, or leave the field for another reason.</summary>
    _BMSG_ENTITY_DEAD = 9008,
    /// <summary>The result of the battle, or of one of its rounds.</summary>
    _BMSG_RESULT = 9009,
    /// <summary>A player casts a spell. Never sent, because these battle rules have no spells.</summary>
    _BMSG_RELEASE_MAGIC = 9010,
    /// <summary>Units are interrupted in what they are doing.</summary>
    _BMSG_CANCEL_BEHAVIOR = 9011,
    /// <summary>The health of players' cores has changed. The record is <see cref="BMSG_SYNC_PLAYER_PROPERTY"/>.</summary>
    _BMSG_MARK_PARAMETER = 9012,
    /// <summary>Values of units or players have changed, such as their energy.</summary>
    _BMSG_SYNC_ENTITY_PROPERTY = 9013,
    /// <summary>The damage that each player has done to cores so far.</summary>
    _BMSG_STATISTICS_DATA = 9014,
    /// <summary>Never sent, and has no record.</summary>
    _BMSG_RESP_SUMMON_UPDATE = 9015,
    /// <summary>A hero whom the player sent has left the field, and can be sent again after some time.</summary>
    _BMSG_REVIVI_HERO = 9016,
    /// <summary>Whether a player's order was possible.</summary>
    _BMSG_OPERATION_CONFIRM = 9017,
    /// <summary>The battle rules have created an army of a single unit: a summoned unit, or a soldier who defends a building.</summary>
    _BMSG_CREATE_ARMY = 9018,
    /// <summary>Fallen units come back to life.</summary>
    _BMSG_ENTITY_REBIRTH = 9019,
    /// <summary>Players leave the battle, and their islands are destroyed.</summary>
    _BMSG_DESTORY_PLAYER = 9020,
}

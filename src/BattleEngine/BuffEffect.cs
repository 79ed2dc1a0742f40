namespace Vantor.BattleEngine;

/// <summary>
/// What a buff can do to a unit. "This share" is the strength of the effect in the buff table, in ten-thousandths. A negative share has the opposite
/// effect. At each heartbeat, which is a fixed interval, a buff can act again.
/// </summary>
public enum BuffEffect
{
    None,
    /// <summary>Changes the unit's health at every heartbeat of the buff, or once if it has none.</summary>
    Health,
    Attack,
    Armor,
    Resistance,
    /// <summary>Revives the unit at once when it falls, with this share of its health.</summary>
    Revival,
    /// <summary>Raises the unit's chance of critical hits.</summary>
    Crit,
    /// <summary>Raises the chance that the unit's attacks hit.</summary>
    Hit,
    Dodge,
    AttackRange,
    AttackSpeed,
    MoveSpeed,
    /// <summary>Stuns the unit, as <see cref="Frozen"/> and <see cref="Paralysed"/> do.</summary>
    Dizzy,
    /// <summary>Reduces the damage that the unit takes by this share.</summary>
    LessDamage,
    /// <summary>Changes the unit's energy by this share of its maximum, at every heartbeat of the buff or once if it has none.</summary>
    Energy,
    /// <summary>Hurts attackers, except buildings, by this share of their own attack.</summary>
    Thorns,
    LessDamageFromBuildings,
    /// <summary>Heals the unit by this share of its health whenever an enemy's building falls.</summary>
    SoulRecover,
    /// <summary>Keeps the unit from walking. It can still attack.</summary>
    Rooted,
    /// <summary>Makes the unit attack the giver of the buff.</summary>
    Taunted,
    /// <summary>Keeps the unit from using its skills, apart from basic attacks.</summary>
    Silenced,
    /// <summary>Gives the unit a shield worth this share of its health.</summary>
    Shield,
    Frozen,
    Paralysed,
    MoreDamageToBuildings,
    /// <summary>Shortens stuns, roots and taunts by this share.</summary>
    Immunity,
    MaxHealth,
    /// <summary>Has the same effect as <see cref="Revival"/>.</summary>
    Rebirth,
    /// <summary>Keeps enemies from targeting the unit.</summary>
    Unseen,
    /// <summary>Heals the unit by this share of the damage it deals. In a harmful buff, it becomes <see cref="Drained"/>.</summary>
    Drain,
    /// <summary>Shortens the time until the hero can enter again by this share.</summary>
    ReviveTime,
    Invincible,
    /// <summary>Raises the unit's healing of others by this share.</summary>
    Healing,
    /// <summary>Raises the unit's attack with the health it has lost, by up to this share.</summary>
    Rage,
    /// <summary>Raises the shields that the unit gives by this share.</summary>
    ShieldStrength,
    /// <summary>Raises the damage that the unit deals by this share.</summary>
    MoreDamage,
    /// <summary>
    /// Gives another buff, whose id takes the place of the share. The unit has that buff while this one lasts. If this one has heartbeats, units
    /// nearby get the other buff at each heartbeat instead.
    /// </summary>
    Binding,
    /// <summary>Heals attackers of the unit by this share of the damage they deal.</summary>
    Drained,
    /// <summary>Raises the damage of critical hits by this share. Set by the buff's <c>crit</c> value, not by an effect in the tables.</summary>
    CritDamage,
    /// <summary>Not an effect, but the number of effects.</summary>
    Count,
}

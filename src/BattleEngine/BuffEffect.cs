namespace Vantor.BattleEngine;

/// <summary>
/// What a buff can do to a unit. The strength of an effect is a share in ten-thousandths. A negative share has the opposite effect.
/// </summary>
public enum BuffEffect
{
    None,
    /// <summary>Changes the unit's health: at fixed intervals, or once if the buff has no duration.</summary>
    Health,
    Attack,
    Armor,
    Resistance,
    /// <summary>Revives the unit at once when it falls, with a share of its maximum health.</summary>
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
    /// <summary>Reduces the damage that the unit takes.</summary>
    LessDamage,
    /// <summary>Changes the unit's energy by a share of the maximum: at fixed intervals, or once when the buff begins.</summary>
    Energy,
    /// <summary>Hurts attackers, except buildings, by a share of their own attack.</summary>
    Thorns,
    LessDamageFromBuildings,
    /// <summary>Heals the unit by a share of its maximum health whenever an enemy's building falls.</summary>
    SoulRecover,
    /// <summary>Keeps the unit from walking. It can still attack.</summary>
    Rooted,
    /// <summary>Makes the unit attack the giver of the buff.</summary>
    Taunted,
    /// <summary>Keeps the unit from using its skills, apart from basic attacks.</summary>
    Silenced,
    /// <summary>Gives the unit a shield worth a share of its maximum health.</summary>
    Shield,
    Frozen,
    Paralysed,
    MoreDamageToBuildings,
    /// <summary>Shortens stuns, roots and taunts.</summary>
    Immunity,
    MaxHealth,
    /// <summary>Has the same effect as <see cref="Revival"/>.</summary>
    Rebirth,
    /// <summary>Keeps enemies from targeting the unit.</summary>
    Unseen,
    /// <summary>Heals the unit by a share of the damage it deals. In a harmful buff, heals the unit's attackers instead.</summary>
    Drain,
    /// <summary>Shortens the time until the hero can enter again after a fall.</summary>
    ReviveTime,
    Invincible,
    /// <summary>Raises the health that the unit's healing skills restore.</summary>
    Healing,
    /// <summary>The less health the unit has left, the stronger its attack.</summary>
    Rage,
    /// <summary>Strengthens the shields that the unit gives.</summary>
    ShieldStrength,
    /// <summary>Raises the damage that the unit deals.</summary>
    MoreDamage,
    /// <summary>Gives another buff to the unit or to units nearby. <see cref="EffectEntry.Strength"/> is the id of that buff.</summary>
    Binding,
    /// <summary>Heals the unit's attackers by a share of the damage they deal.</summary>
    Drained,
    /// <summary>Raises the damage of critical hits. Set by the buff's <c>crit</c> value, not by an effect in the tables.</summary>
    CritDamage,
    /// <summary>Not an effect, but the number of effects.</summary>
    Count,
}

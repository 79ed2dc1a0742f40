namespace Vantor.Battle.Define;

/// <summary>What a buff changes. The battle rules and the tables use the same values.</summary>
public enum E_BuffType
{
    None = 0,
    /// <summary>Heals or hurts the unit, once or at regular intervals.</summary>
    Hp = 1,
    Attack = 2,
    Armor = 3,
    /// <summary>Resistance to magic damage.</summary>
    Res = 4,
    /// <summary>Revives the unit at once when it falls.</summary>
    Revival = 5,
    /// <summary>Chance of critical hits.</summary>
    Crit = 6,
    /// <summary>Chance that the unit's attacks hit.</summary>
    Hit = 7,
    /// <summary>Chance that the unit dodges attacks.</summary>
    Dodge = 8,
    AtkRange = 9,
    AtkSpeed = 10,
    MoveSpeed = 11,
    /// <summary>Stuns the unit, which then can't move or attack.</summary>
    Dizzyness = 12,
    /// <summary>Reduces the damage that the unit takes.</summary>
    ReduceDamage = 13,
    /// <summary>The energy that the unit collects for its skill.</summary>
    Energy = 14,
    /// <summary>Hurts attackers, except buildings, by a part of their own attack.</summary>
    ReboundDamage = 15,
    /// <summary>Reduces the damage from buildings.</summary>
    ReduceDamage_build = 16,
    /// <summary>Heals the unit whenever an enemy's building falls.</summary>
    SoulRecover = 17,
    /// <summary>The unit can't move.</summary>
    Imprison = 18,
    /// <summary>The unit has to attack the giver of the buff.</summary>
    Spoof = 19,
    /// <summary>The unit can't use skills.</summary>
    Dumbness = 20,
    Shield = 21,
    /// <summary>Stuns the unit, like <see cref="Dizzyness"/>.</summary>
    Frost = 22,
    /// <summary>Stuns the unit, like <see cref="Dizzyness"/>.</summary>
    Paralysis = 23,
    /// <summary>Raises the damage to buildings.</summary>
    BuildingDamage = 24,
    /// <summary>Shortens stuns, <see cref="Imprison"/> and <see cref="Spoof"/>.</summary>
    Immunity = 25,
    /// <summary>Changes the unit's maximum health.</summary>
    Addmaxhp = 26,
    /// <summary>Has the same effect as <see cref="Revival"/>.</summary>
    Rebirth = 27,
    /// <summary>Enemies can't attack the unit.</summary>
    Stealth = 28,
    /// <summary>Heals the unit by a part of the damage that it deals. If the buff is harmful, it heals the unit's attackers instead.</summary>
    SuckBlood = 29,
    /// <summary>Shortens the time until a fallen hero can enter again.</summary>
    ReviveTime = 30,
    Invincible = 31,
    /// <summary>Strength of the healing that the unit gives.</summary>
    TreatmentEffect = 32,
    /// <summary>The less health the unit has, the stronger its attack.</summary>
    ReduceHpAddAtk = 33,
    /// <summary>Strength of the shields that the unit gives.</summary>
    SafetyMask = 34,
    /// <summary>Raises the damage that the unit deals.</summary>
    IncreaseDamage = 35,
    /// <summary>Gives another buff.</summary>
    BindBuff = 36,
    /// <summary>Not a buff: while the player drags a hero's card, marks the enemy that the hero would attack first.</summary>
    beLocked = 999,
}

namespace Vantor.Battle.Define;

/// <summary>What a buff changes. The battle rules and the tables use the same values.</summary>
public enum E_BuffType
{
    None = 0,
    Hp = 1,
    Attack = 2,
    Armor = 3,
    /// <summary>Resistance to magic damage.</summary>
    Res = 4,
    Revival = 5,
    Crit = 6,
    Hit = 7,
    Dodge = 8,
    AtkRange = 9,
    AtkSpeed = 10,
    MoveSpeed = 11,
    Dizzyness = 12,
    ReduceDamage = 13,
    Energy = 14,
    ReboundDamage = 15,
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
    Frost = 22,
    Paralysis = 23,
    BuildingDamage = 24,
    Immunity = 25,
    Addmaxhp = 26,
    Rebirth = 27,
    Stealth = 28,
    /// <summary>Heals the unit by a part of the damage that it deals.</summary>
    SuckBlood = 29,
    ReviveTime = 30,
    Invincible = 31,
    TreatmentEffect = 32,
    /// <summary>The less health the unit has, the stronger its attack.</summary>
    ReduceHpAddAtk = 33,
    /// <summary>Strength of the shields that the unit gives.</summary>
    SafetyMask = 34,
    IncreaseDamage = 35,
    /// <summary>Gives another buff.</summary>
    BindBuff = 36,
    /// <summary>Not a buff: marks the entity that a hero would attack first.</summary>
    beLocked = 999,
}

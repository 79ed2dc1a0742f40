namespace Vantor.BattleEngine;

/// <summary>What a buff can do. Shares are the buff's enhance, in ten-thousandths; a negative one takes away.</summary>
public enum BuffEffect
{
    None,
    /// <summary>Health at every beat, or once without beats.</summary>
    Health,
    Attack,
    Armor,
    Resistance,
    /// <summary>Can stand up again at once, with this share of his health.</summary>
    Revival,
    Crit,
    Hit,
    Dodge,
    AttackRange,
    AttackSpeed,
    MoveSpeed,
    Dizzy,
    LessDamage,
    /// <summary>Energy at every beat, or once without beats: a share of the whole.</summary>
    Energy,
    Thorns,
    LessDamageFromBuildings,
    /// <summary>A share of his health whenever an enemy's building falls.</summary>
    SoulRecover,
    Rooted,
    /// <summary>He attacks whoever gave him the buff.</summary>
    Taunted,
    Silenced,
    /// <summary>A shield of this share of his health.</summary>
    Shield,
    Frozen,
    Paralysed,
    MoreDamageToBuildings,
    /// <summary>Dizziness and the like end sooner by this share.</summary>
    Immunity,
    MaxHealth,
    Rebirth,
    Unseen,
    /// <summary>He is healed by a share of what he deals. In a harmful buff it becomes <see cref="Drained"/>.</summary>
    Drain,
    /// <summary>His card is ready sooner by this share.</summary>
    ReviveTime,
    Invincible,
    /// <summary>His healing is stronger.</summary>
    Healing,
    /// <summary>The more health he has lost, the more his attack rises: by this share at the very end.</summary>
    Rage,
    /// <summary>His shields hold more.</summary>
    ShieldStrength,
    MoreDamage,
    /// <summary>Brings another buff, whose number is in its enhance: for as long as it lasts itself, or at every beat to all friends around.</summary>
    Binding,
    /// <summary>Whoever hits him is healed by a share of it.</summary>
    Drained,
    /// <summary>Critical hits take so much more: a buff's own member, no effect of the tables.</summary>
    CritDamage,
    Count,
}

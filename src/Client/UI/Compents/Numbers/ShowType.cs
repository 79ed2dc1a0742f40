namespace Vantor.UI.Compents;

/// <summary>The kind of a number in a battle, which decides its colours.</summary>
public enum ShowType
{
    /// <summary>Damage of a skill or a buff.</summary>
    Skill = 0,
    Crit = 1,
    Miss = 2,
    /// <summary>Healing.</summary>
    Treatment = 3,

    /// <summary>Damage of a basic attack.</summary>
    Common = 4,

    /// <summary>Damage to the player's own side, unless it is critical.</summary>
    Loss = 5,
}

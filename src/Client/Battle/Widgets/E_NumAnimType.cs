namespace Vantor.Battle.Widgets;

/// <summary>The look and the animation of a number above an entity.</summary>
public enum E_NumAnimType
{
    /// <summary>Damage of a critical hit.</summary>
    Crit,
    /// <summary>Healing.</summary>
    Treatment,
    /// <summary>Damage of a skill or a buff.</summary>
    Skill,
    Miss,
    /// <summary>Damage of a basic attack.</summary>
    Common,
    /// <summary>Damage of a basic attack to the player's own side.</summary>
    Loss,
    /// <summary>Damage of a skill or a buff to the player's own side.</summary>
    SkillLoss,
}

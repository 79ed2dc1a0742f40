namespace Vantor.Battle.Widgets;

/// <summary>The look and the animation of a number above an entity.</summary>
public enum E_NumAnimType
{
    Crit,
    Treatment,
    Skill,
    Miss,
    /// <summary>Damage of a basic attack.</summary>
    Common,
    /// <summary>Damage to the player's own side.</summary>
    Loss,
}

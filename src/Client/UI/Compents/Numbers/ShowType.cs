namespace Vantor.UI.Compents;

/// <summary>The kind of a number in a battle, which decides its colours.</summary>
public enum ShowType
{
    Skill = 0,
    Crit = 1,
    Miss = 2,
    Treatment = 3,
    Common = 4,

    /// <summary>Damage to the player's own side.</summary>
    Loss = 5,
}

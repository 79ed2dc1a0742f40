namespace Vantor.UI.Compents;

/// <summary>What a number in a battle tells.</summary>
public enum ShowType
{
    Skill = 0,
    Crit = 1,
    Miss = 2,
    Treatment = 3,
    Common = 4,

    /// <summary>The player's own side is hit.</summary>
    Loss = 5,
}

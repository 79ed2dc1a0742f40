namespace Vantor.Engine;

/// <summary>What a parameter holds. The game reads the numbers.</summary>
public enum AnimatorParameterKind
{
    Float = 1,
    Integer = 3,
    Bool = 4,

    /// <summary>Stays set until a transition uses it.</summary>
    Trigger = 9,
}

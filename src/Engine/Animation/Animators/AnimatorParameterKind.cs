namespace Vantor.Engine;

/// <summary>The type of an animator's parameter.</summary>
public enum AnimatorParameterKind
{
    Float = 1,
    Integer = 3,
    Bool = 4,

    /// <summary>Stays set until a transition uses it.</summary>
    Trigger = 9,
}

namespace Vantor.Engine;

/// <summary>The type of an animator's parameter.</summary>
public enum AnimatorParameterKind
{
    Float,
    Integer,
    Bool,

    /// <summary>Stays set until a transition uses it.</summary>
    Trigger,
}

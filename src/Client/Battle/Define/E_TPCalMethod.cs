namespace Vantor.Battle.Define;

/// <summary>What the coordinates of a movement's target mean.</summary>
public enum E_TPCalMethod
{
    /// <summary>A position in the world.</summary>
    Fixed,
    /// <summary>An offset from the position at which the movement begins.</summary>
    Gradient,
}

namespace Vantor.Battle.Define;

/// <summary>What the coordinates of a point mean.</summary>
public enum E_TPCalMethod
{
    /// <summary>A position in the world.</summary>
    Fixed,
    /// <summary>An offset from the present position.</summary>
    Gradient,
}

namespace Vantor.Battle.Define;

/// <summary>What the coordinates of a point are.</summary>
public enum E_TPCalMethod
{
    /// <summary>A place in the world.</summary>
    Fixed,
    /// <summary>An offset from the present place.</summary>
    Gradient,
}

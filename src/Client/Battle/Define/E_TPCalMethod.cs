namespace Vantor.Battle.Define;

/// <summary>What a point is.</summary>
public enum E_TPCalMethod
{
    /// <summary>A place in the world.</summary>
    Fixed,
    /// <summary>A way from where one is.</summary>
    Gradient,
}

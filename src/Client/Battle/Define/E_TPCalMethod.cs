namespace Vantor.Battle.Define;

/// <summary>How the target position (TP) of a movement is calculated.</summary>
public enum E_TPCalMethod
{
    /// <summary>A position in the world.</summary>
    Fixed,
    /// <summary>An offset from the position at which the movement begins.</summary>
    Gradient,
}

namespace Vantor.Engine;

/// <summary>How a curve continues before its first and after its last key. Assets store the numbers.</summary>
public enum CurveWrap
{
    /// <summary>The same as <see cref="Clamp"/>.</summary>
    Default = 0,

    /// <summary>Keeps the value of the nearest key.</summary>
    Clamp = 1,

    /// <summary>Starts again from the first key.</summary>
    Loop = 2,

    /// <summary>Runs back and forth between the first and the last key.</summary>
    PingPong = 4,

    /// <summary>The same as <see cref="Clamp"/>.</summary>
    ClampForever = 8,
}

namespace Vantor.Engine;

/// <summary>How a curve continues before its first and after its last key. Assets store the numbers.</summary>
public enum CurveWrap
{
    /// <summary>Same as <see cref="Clamp"/>.</summary>
    Default = 0,
    Clamp = 1,
    Loop = 2,
    PingPong = 4,
    ClampForever = 8,
}

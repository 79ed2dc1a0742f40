namespace Vantor.Engine;

/// <summary>What a curve gives before its first and after its last key. Assets store the numbers.</summary>
public enum CurveWrap
{
    /// <summary>As <see cref="Clamp"/>.</summary>
    Default = 0,
    Clamp = 1,
    Loop = 2,
    PingPong = 4,
    ClampForever = 8,
}

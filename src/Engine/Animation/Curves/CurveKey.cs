namespace Vantor.Engine;

/// <summary>
/// A point of a curve. The tangents are the slopes of the curve before and after the point; an infinite one makes a step. The
/// weights say how far a tangent reaches towards the neighbouring key, usually a third of the way.
/// </summary>
public readonly record struct CurveKey(
    float Time, float Value, float InTangent = 0, float OutTangent = 0, float InWeight = CurveKey.DefaultWeight, float OutWeight = CurveKey.DefaultWeight)
{
    public const float DefaultWeight = 1f / 3;
}

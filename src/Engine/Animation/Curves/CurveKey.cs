namespace Vantor.Engine;

/// <summary>
/// A point of a curve, with its slope before and after it. An infinite slope makes a step. The weights say how far a slope
/// reaches towards the neighbouring key, usually a third of the way.
/// </summary>
public readonly record struct CurveKey(
    float Time, float Value, float InTangent = 0, float OutTangent = 0, float InWeight = CurveKey.DefaultWeight, float OutWeight = CurveKey.DefaultWeight)
{
    public const float DefaultWeight = 1f / 3;
}

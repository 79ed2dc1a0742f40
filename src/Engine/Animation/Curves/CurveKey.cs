namespace Vantor.Engine;

/// <summary>
/// A point that a curve passes, with its steepness before and after. An infinite one makes a step. Weights say how far
/// towards the next key the steepness reaches, a third being usual.
/// </summary>
public readonly record struct CurveKey(
    float Time, float Value, float InTangent = 0, float OutTangent = 0, float InWeight = CurveKey.UsualWeight, float OutWeight = CurveKey.UsualWeight)
{
    public const float UsualWeight = 1f / 3;
}

namespace Vantor.Engine;

/// <summary>A length: a number of units plus a fraction of the shape's side.</summary>
internal readonly record struct ShapeLength(float Units, float Fraction)
{
    public float In(float side) => Units + (Fraction * side);
}

namespace Vantor.Engine;

/// <summary>A length: a number of units plus a fraction of the shape's side.</summary>
internal readonly record struct ShapeLength(float Units, float Fraction)
{
    /// <summary>Returns the length in units. The length of the shape's side is given in units, too.</summary>
    public float In(float side) => Units + (Fraction * side);
}

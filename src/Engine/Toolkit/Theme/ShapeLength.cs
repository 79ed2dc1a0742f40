namespace Vantor.Engine;

/// <summary>A horizontal or vertical length in a rectangle: a number of units plus a fraction of the rectangle's width or height.</summary>
internal readonly record struct ShapeLength(float Units, float Fraction)
{
    /// <summary>Returns the length in units.</summary>
    /// <param name="side">The rectangle's width for a horizontal length, its height for a vertical one, in units.</param>
    public float In(float side) => Units + (Fraction * side);
}

namespace Vantor.UI.World;

/// <summary>An edge of a part of the interface, in screen coordinates.</summary>
/// <param name="dir">The direction in which the edge runs.</param>
public readonly record struct BoundaryLine(Vector2 point1, Vector2 point2, LineDir dir)
{
    public Vector2 center => (point1 + point2) / 2;
}

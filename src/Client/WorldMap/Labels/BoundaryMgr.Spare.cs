namespace Vantor.UI.World;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BoundaryMgr
{
    /// <summary>Despite its name, whether a part of the interface covers a point of the screen.</summary>
    public bool IsOutOfBoundary(Vector2 point) => _boundaryList.Exists(boundary => boundary.BoundsContains(point));

    /// <summary>
    /// Returns where to show a marker on the screen: at the point or, if a part of the interface covers the point, nearer to the centre. Moves the
    /// marker only horizontally or only vertically.
    /// </summary>
    public Vector2 CheckScreenPos(Vector2 point)
    {
        foreach (var (from, to, dir) in _boundaryList.Where(boundary => boundary.BoundsContains(point)).SelectMany(static boundary => boundary.lines))
        {
            if (CrossLine(from, to, point, Center, out var crossing))
            {
                return dir == LineDir.Vertical ? new Vector2(crossing.X, point.Y) : new Vector2(point.X, crossing.Y);
            }
        }
        return point;
    }
}

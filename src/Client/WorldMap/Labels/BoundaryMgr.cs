namespace Vantor.UI.World;

/// <summary>Moves markers, such as the arrow to the player's island, away from parts of the interface that would cover them.</summary>
public sealed partial class BoundaryMgr
{
    /// <summary>The instance for the world map. Battles have their own.</summary>
    public static readonly BoundaryMgr singleton = new();

    /// <summary>The parts of the interface that must not cover markers.</summary>
    private readonly List<Comp_BoundaryRect> _boundaryList = [];

    private static Vector2 Center => Screen.Size / 2;

    public void AddBoundary(Comp_BoundaryRect boundary)
    {
        if (!_boundaryList.Contains(boundary))
        {
            _boundaryList.Add(boundary);
        }
    }

    public void RemoveBoundary(Comp_BoundaryRect boundary) => _boundaryList.Remove(boundary);

    /// <summary>Returns where to show a marker on the screen: at the point or, if a part of the interface covers the point, nearer to the centre.</summary>
    public Vector2 CheckPos(Vector2 point) => MoveOut(MoveOut(point)); // out of one part, the point may get into another

    /// <summary>Moves a point onto the edge of the part that covers it.</summary>
    private Vector2 MoveOut(Vector2 point)
    {
        foreach (var boundary in _boundaryList)
        {
            if (!boundary.BoundsContains(point))
            {
                continue;
            }
            foreach (var (from, to, _) in boundary.lines)
            {
                var movesVertically = boundary.checkDir == LineDir.Vertical;
                // Half a screen from the point, towards the centre. The line to there crosses the edge of the part.
                var end = movesVertically
                    ? new Vector2(point.X, point.Y + (point.Y > Center.Y ? -Center.Y : Center.Y))
                    : new Vector2(point.X + (point.X > Center.X ? -Center.X : Center.X), point.Y);
                if (CrossLine(from, to, point, end, out var crossing))
                {
                    point = movesVertically ? new Vector2(point.X, crossing.Y) : new Vector2(crossing.X, point.Y);
                }
            }
        }
        return point;
    }

    /// <summary>Whether the line AB crosses the line CD, and where. Lines that only touch don't count.</summary>
    public static bool CrossLine(Vector2 a, Vector2 b, Vector2 c, Vector2 d, out Vector2 crossing)
    {
        crossing = default;
        var (abc, abd) = (Cross(a - c, b - c), Cross(a - d, b - d));
        if (abc * abd >= 0)
        {
            return false; // C and D aren't on different sides of AB
        }
        var cda = Cross(c - a, d - a);
        if (cda * (cda + abc - abd) >= 0)
        {
            return false; // A and B aren't on different sides of CD
        }
        crossing = a + (cda / (abd - abc) * (b - a));
        return true;
    }

    private static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);
}

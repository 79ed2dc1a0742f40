namespace Utils.Algorithm.ConcaveHull;

/// <summary>Finds the convex hull of a set of points.</summary>
public static partial class GrahamScan
{
    // Results of the method "turn".
    public const int TURN_LEFT = 1;
    public const int TURN_NONE = 0;

    /// <summary>
    /// Returns the corners of the hull counter-clockwise, beginning with the lowest one. The list is empty if the points span
    /// no area.
    /// </summary>
    public static List<Node> convexHull(List<Node> nodes)
    {
        if (nodes.Count == 0)
        {
            return [];
        }
        var lowest = nodes.MinBy(static node => node.y)!;
        var others = MergeSort(lowest, nodes.FindAll(node => node != lowest));
        if (others.TrueForAll(node => turn(lowest, others[0], node) == TURN_NONE))
        {
            return [];
        }

        // Known flaw: if three or more points have the smallest angle, only the last of them is kept, even if another one is farther away.
        List<Node> hull = [lowest, .. others.Take(2)];
        foreach (var node in others.Skip(2))
        {
            keepLeft(hull, node);
        }
        return hull;
    }

    /// <summary>Returns the direction of the turn at <paramref name="b"/> on the way from a to c: 1 is left, -1 right, 0 straight on.</summary>
    public static int turn(Node a, Node b, Node c) => Math.Sign(((b.x - a.x) * (c.y - a.y)) - ((c.x - a.x) * (b.y - a.y)));

    /// <summary>Returns the direction from the first point to the second, in degrees.</summary>
    public static double getAngle(Node p0, Node n) => Math.Atan2(n.y - p0.y, n.x - p0.x) * 180 / Math.PI;

    /// <summary>Adds a point to the hull. Removes the last corners until all corners turn left.</summary>
    private static void keepLeft(List<Node> hull, Node node)
    {
        while (hull.Count > 1 && turn(hull[^2], hull[^1], node) != TURN_LEFT)
        {
            hull.RemoveAt(hull.Count - 1);
        }
        hull.Add(node);
    }

    /// <summary>
    /// Sorts points by their angle from <paramref name="p0"/>. Points with equal angles are in the reverse order of <paramref name="nodes"/>; the
    /// hull's first and last edge depend on this.
    /// </summary>
    private static List<Node> MergeSort(Node p0, List<Node> nodes) => [.. Enumerable.Reverse(nodes).OrderBy(node => getAngle(p0, node))];
}

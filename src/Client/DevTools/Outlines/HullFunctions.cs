namespace Utils.Algorithm.ConcaveHull;

/// <summary>Finds the point at which an edge of a concave hull, an outline around points, can be divided.</summary>
public static class HullFunctions
{
    /// <summary>Decimal places to which results are rounded, so that rounding errors don't matter in comparisons.</summary>
    private const int _digits = 4;

    /// <summary>
    /// Returns the points in the cells that the edge's bounding box touches, without the edge's own ends. If there are none, tries again with larger
    /// cells.
    /// </summary>
    /// <param name="scaleFactor">Side length of a cell.</param>
    public static List<Node> getNearbyPoints(Line line, List<Node> nodes, int scaleFactor)
    {
        var nearbyPoints = FindPoints(scaleFactor);
        return nearbyPoints.Count > 0 ? nearbyPoints : FindPoints(4 * scaleFactor / 3);

        List<Node> FindPoints(int cellSize)
        {
            var box = getBoundary(line, cellSize);
            return nodes.FindAll(node => !IsEnd(node) && IsInCells(node.x, box[0], box[2]) && IsInCells(node.y, box[1], box[3]));

            bool IsInCells(double coordinate, int first, int last) => Math.Floor(coordinate / cellSize) is var cell && cell >= first && cell <= last;
        }

        bool IsEnd(Node node) => Array.Exists(line.nodes, end => end.x == node.x && end.y == node.y);
    }

    /// <summary>Returns the bounding box of an edge, in cells: smallest x and y, largest x and y.</summary>
    /// <param name="scaleFactor">Side length of a cell.</param>
    public static int[] getBoundary(Line line, int scaleFactor)
    {
        var (a, b) = (line.nodes[0], line.nodes[1]);
        return [Cell(Math.Min(a.x, b.x)), Cell(Math.Min(a.y, b.y)), Cell(Math.Max(a.x, b.x)), Cell(Math.Max(a.y, b.y))];

        int Cell(double coordinate) => (int)Math.Floor(coordinate / scaleFactor);
    }

    /// <summary>Divides an edge at the best point. Returns the two new edges, or the edge itself if no point is suitable.</summary>
    /// <param name="hull">All other edges of the outline.</param>
    /// <param name="concavity">Smallest allowed cosine of the angles between the old edge and the new ones.</param>
    /// <param name="isSquareGrid">Whether the points lie on a square grid. Then <see cref="tangentToHull"/> excludes some of them.</param>
    public static List<Line> setConcave(Line line, List<Node> nearbyPoints, List<Line> hull, double concavity, bool isSquareGrid)
    {
        var (a, b) = (line.nodes[0], line.nodes[1]);
        var neighbours = getHullNearbyNodes(line, hull); // not null, because the outline is closed
        var best = default(Node);
        var bestSum = -2.0;
        // The angles between the old edge and the new ones must be small.
        // The new edges must not cross others, or form a sharp corner with their neighbours.
        foreach (var point in nearbyPoints)
        {
            var (cosAtB, cosAtA) = (getCos(point, a, b), getCos(point, b, a));
            if (cosAtA >= concavity && cosAtB >= concavity && cosAtA + cosAtB >= bestSum &&
                !hull.Exists(edge => intersection(edge, new Line(point, a)) || intersection(edge, new Line(point, b))) &&
                getCos(point, neighbours[0]!, a) <= -concavity && getCos(point, neighbours[1]!, b) <= -concavity &&
                !(isSquareGrid && tangentToHull(line, point, cosAtB, cosAtA, hull)))
            {
                best = point;
                bestSum = cosAtA + cosAtB;
            }
        }
        return best == null ? [line] : [new Line(best, a), new Line(best, b)];
    }

    /// <summary>
    /// Returns the cosine of the angle at <paramref name="o"/> between the other two points; NaN if one of them is at the same
    /// position.
    /// </summary>
    public static double getCos(Node a, Node b, Node o)
    {
        // Line.getLength returns squared lengths.
        var (toA, toB, across) = (Line.getLength(a, o), Line.getLength(b, o), Line.getLength(a, b));
        return Math.Round((toA + toB - across) / (2 * Math.Sqrt(toA * toB)), _digits);
    }

    /// <summary>Returns the corners next to the edge's first and second end; null for an end without another edge.</summary>
    public static Node?[] getHullNearbyNodes(Line line, List<Line> hull)
    {
        var (a, b) = (line.nodes[0].id, line.nodes[1].id);
        return [Beyond(a, b), Beyond(b, a)];

        Node? Beyond(int end, int other) => hull.SelectMany(static edge => new[] { (From: edge.nodes[0], To: edge.nodes[1]), (From: edge.nodes[1], To: edge.nodes[0]) })
            .LastOrDefault(pair => pair.From.id == end && pair.To.id != other).To;
    }

    /// <summary>Whether a corner of the outline hides the point from one of the edge's ends.</summary>
    /// <param name="cos1">Cosine of the angle at the edge's second end, between the edge and the point.</param>
    /// <param name="cos2">Cosine of the angle at the edge's first end.</param>
    public static bool tangentToHull(Line line, Node node, double cos1, double cos2, List<Line> hull)
    {
        var (a, b) = (line.nodes[0], line.nodes[1]);
        var distance = Line.getLength(node, a) + Line.getLength(node, b);
        return hull.SelectMany(static edge => edge.nodes).Any(corner => corner.id != a.id && corner.id != b.id &&
            (getCos(corner, a, b) == cos1 || getCos(corner, b, a) == cos2) && Line.getLength(corner, a) + Line.getLength(corner, b) < distance);
    }

    /// <summary>Whether two edges cross. Touching ends don't count.</summary>
    public static bool intersection(Line lineA, Line lineB)
    {
        var (a0, a1, b0, b1) = (lineA.nodes[0], lineA.nodes[1], lineB.nodes[0], lineB.nodes[1]);
        var isVerticalA = a0.x == a1.x;
        var isVerticalB = b0.x == b1.x;
        if (isVerticalA || isVerticalB)
        {
            return isVerticalA != isVerticalB && (isVerticalA ? verticalIntersection(lineA, lineB) : verticalIntersection(lineB, lineA));
        }
        var (slopeA, slopeB) = ((a0.y - a1.y) / (a0.x - a1.x), (b0.y - b1.y) / (b0.x - b1.x));
        if (slopeA == slopeB)
        {
            return false;
        }
        var x = Math.Round((b0.y - (slopeB * b0.x) - (a0.y - (slopeA * a0.x))) / (slopeA - slopeB), _digits);
        return x > Math.Max(Math.Min(a0.x, a1.x), Math.Min(b0.x, b1.x)) && x < Math.Min(Math.Max(a0.x, a1.x), Math.Max(b0.x, b1.x));
    }

    /// <summary>Whether a vertical edge crosses one that isn't vertical.</summary>
    /// <param name="lineA">The vertical edge.</param>
    public static bool verticalIntersection(Line lineA, Line lineB)
    {
        var (a0, a1, b0, b1) = (lineA.nodes[0], lineA.nodes[1], lineB.nodes[0], lineB.nodes[1]);
        if (a0.x <= Math.Min(b0.x, b1.x) || a0.x >= Math.Max(b0.x, b1.x))
        {
            return false;
        }
        var y = ((b1.y - b0.y) * (a0.x - b0.x) / (b1.x - b0.x)) + b0.y;
        return y > Math.Min(a0.y, a1.y) && y < Math.Max(a0.y, a1.y);
    }
}

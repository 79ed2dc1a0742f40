namespace Utils.Algorithm.ConcaveHull;

/// <summary>A concave outline around points. It begins as the convex hull. Then edges are divided at inner points.</summary>
public sealed class Hull
{
    /// <summary>Points that aren't corners of the outline.</summary>
    public List<Node> unused_nodes = [];

    /// <summary>Edges of the convex hull.</summary>
    public List<Line> hull_edges = [];

    /// <summary>Edges of the concave outline, the longest first.</summary>
    public List<Line> hull_concave_edges = [];

    /// <summary>Search distance for new corners of the concave outline, in the points' units.</summary>
    public int scaleFactor { get; private set; } = 1;

    /// <summary>Computes the convex hull of the points.</summary>
    public void setConvHull(List<Node> nodes)
    {
        unused_nodes.AddRange(nodes);
        hull_edges.AddRange(getHull(nodes));
        foreach (var corner in hull_edges.SelectMany(static edge => edge.nodes))
        {
            MarkAsCorner(corner);
        }
    }

    public void Clear()
    {
        unused_nodes.Clear();
        hull_edges.Clear();
        hull_concave_edges.Clear();
    }

    /// <summary>Returns the edges of the convex hull; none if the points span no area.</summary>
    public static List<Line> getHull(List<Node> nodes)
    {
        var corners = GrahamScan.convexHull(nodes);
        return corners.Count == 0 ? [] : [.. corners.Zip(corners.Skip(1), static (from, to) => new Line(from, to)), new Line(corners[0], corners[^1])];
    }

    /// <summary>Computes the concave outline from the convex hull.</summary>
    /// <param name="concavity">How closely the outline follows the points, from 1 (loosely) to -1 (most closely).</param>
    /// <param name="scaleFactor">Search distance for new corners of the concave outline, in the points' units.</param>
    /// <param name="isSquareGrid">Whether the points lie on a square grid.</param>
    public void setConcaveHull(double concavity, int scaleFactor, bool isSquareGrid, Action<Hull>? onGenerateOver = null)
    {
        this.scaleFactor = Math.Max(scaleFactor, 1);
        hull_concave_edges = SortByLength(hull_edges);
        while (Divide(concavity, isSquareGrid))
        {
            // each pass adds at least one corner
        }
        onGenerateOver?.Invoke(this);
    }

    private static List<Line> SortByLength(List<Line> edges) => [.. edges.OrderByDescending(static edge => edge.Length)];

    /// <summary>Divides the edges that can be divided. Returns false if there are none.</summary>
    private bool Divide(double concavity, bool isSquareGrid)
    {
        var isDivided = false;
        for (var remaining = hull_concave_edges.Count; remaining > 0; remaining--)
        {
            var edge = hull_concave_edges[0];
            hull_concave_edges.RemoveAt(0);
            if (!edge.isChecked)
            {
                var near = HullFunctions.getNearbyPoints(edge, unused_nodes, scaleFactor);
                var edges = HullFunctions.setConcave(edge, near, hull_concave_edges, concavity, isSquareGrid);
                if (edges.Count == 2)
                {
                    MarkAsCorner(edges[0].nodes[0]); // the point at which the edge was divided
                    isDivided = true;
                    hull_concave_edges.AddRange(edges);
                    continue;
                }
                edge.isChecked = true;
            }
            hull_concave_edges.Add(edge);
        }
        hull_concave_edges = SortByLength(hull_concave_edges);
        return isDivided;
    }

    /// <summary>Removes a point from the unused ones.</summary>
    private void MarkAsCorner(Node corner)
    {
        var index = unused_nodes.FindIndex(node => node.id == corner.id);
        if (index >= 0)
        {
            unused_nodes.RemoveAt(index);
        }
    }
}

namespace Utils.Algorithm.ConcaveHull;

/// <summary>A point of the plane. Ids are unique within one computation.</summary>
public sealed class Node(double x, double y, int id = 0)
{
    public int id = id;
    public double x = x;
    public double y = y;

    /// <summary>The first node at each position stays.</summary>
    internal static void RemoveDoubles(List<Node> nodes)
    {
        var known = new HashSet<(double, double)>();
        nodes.RemoveAll(node => !known.Add((node.x, node.y)));
    }
}

/// <summary>An edge. Edges of a hull have no common direction.</summary>
public sealed class Line(Node n1, Node n2)
{
    /// <summary>No point can be put into it any more.</summary>
    public bool isChecked;
    public Node[] nodes = [n1, n2];

    /// <summary>Squared.</summary>
    public double Length => getLength(nodes[0], nodes[1]);

    public static double getLength(Node a, Node b) => ((a.y - b.y) * (a.y - b.y)) + ((a.x - b.x) * (a.x - b.x));
}

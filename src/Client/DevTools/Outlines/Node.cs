namespace Utils.Algorithm.ConcaveHull;

/// <summary>A point in the plane. Its id is unique within one computation.</summary>
public sealed class Node(double x, double y, int id = 0)
{
    public int id = id;
    public double x = x;
    public double y = y;

    /// <summary>Removes all nodes except the first one at each position.</summary>
    internal static void RemoveDuplicates(List<Node> nodes)
    {
        var known = new HashSet<(double, double)>();
        nodes.RemoveAll(node => !known.Add((node.x, node.y)));
    }
}

/// <summary>An edge of an outline around points. Which of its two ends comes first has no meaning.</summary>
public sealed class Line(Node n1, Node n2)
{
    /// <summary>Whether the edge is final: no point was found at which the outline can be bent inwards.</summary>
    public bool isChecked;
    public Node[] nodes = [n1, n2];

    /// <summary>Squared length of the edge.</summary>
    public double Length => getLength(nodes[0], nodes[1]);

    /// <summary>Returns the squared distance between two points.</summary>
    public static double getLength(Node a, Node b) => ((a.y - b.y) * (a.y - b.y)) + ((a.x - b.x) * (a.x - b.x));
}

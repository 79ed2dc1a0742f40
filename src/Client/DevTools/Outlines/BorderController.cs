using Utils.Algorithm.ConcaveHull;

namespace Vantor.DevTools;

/// <summary>Draws a concave and a convex outline around square plots on the ground, and marks the corners of the plots.</summary>
public sealed class BorderController : Component
{
    private static readonly Color _concaveColor = Color.Parse("#3A8DFF");
    private static readonly Color _convexColor = Color.Parse("#FFEB04");
    private static readonly Color _cornerColor = Color.Parse("#F04F43");

    public List<Transform> plots = [];

    /// <summary>The corners of all plots.</summary>
    public List<Node> borderNodes = [];

    /// <summary>How closely the concave outline follows the points, from 1 (loosely) to -1 (most closely).</summary>
    public float accuracy = E_Accuracy.D.GetAccuracy(); // -0.5

    /// <summary>About how far the search for the next corner of the concave outline reaches, in world units.</summary>
    public int ScaleFactor = 1;

    /// <summary>Whether the points lie on a square grid.</summary>
    public bool isSquareGrid = true;

    private readonly List<DebugLine> _lines = [];

    public Hull? _hull { get; private set; }

    /// <summary>Computes and draws the outlines, in place of the former ones.</summary>
    public void Generate()
    {
        _lines.ForEach(static line => Destroy(line.Owner));
        _hull?.Clear();
        _hull = new Hull();
        _hull.setConvHull(borderNodes);
        _hull.setConcaveHull(accuracy, ScaleFactor, isSquareGrid);
        _lines.Clear();
        _lines.AddRange(_hull.hull_edges.Select(static edge => DebugLine.Draw(PositionOf(edge.nodes[0], 0.1f), PositionOf(edge.nodes[1], 0.1f), _convexColor)));
        _lines.AddRange(_hull.hull_concave_edges.Select(static edge => DebugLine.Draw(PositionOf(edge.nodes[0], 0.2f), PositionOf(edge.nodes[1], 0.2f), _concaveColor)));
        _lines.AddRange(borderNodes.Select(static node => DebugLine.Draw(PositionOf(node, 0), PositionOf(node, 1), _cornerColor)));
    }

    protected override void Started()
    {
        foreach (var plot in plots)
        {
            var halfSide = plot.WorldScale.X * 0.5;
            foreach (var (x, z) in ((int, int)[])[(1, 1), (-1, 1), (-1, -1), (1, -1)])
            {
                borderNodes.Add(new(plot.Position.X + (x * halfSide), plot.Position.Z + (z * halfSide), borderNodes.Count));
            }
        }
        Node.RemoveDuplicates(borderNodes);
        if (plots.Count > 0)
        {
            Generate();
        }
    }

    private static Vector3 PositionOf(Node node, float height) => new((float)node.x, height, (float)node.y);
}

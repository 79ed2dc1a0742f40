using Vantor.DevTools;

namespace Utils.Algorithm.ConcaveHull.Example;

/// <summary>Draws the outlines of random points: the convex one in yellow, the concave one in blue.</summary>
public sealed class Init : Component
{
    /// <summary>Side of the square in which the points lie.</summary>
    private const int _side = 100;

    /// <summary>Units of the world for each unit of the square.</summary>
    private const float _scale = 0.3f;

    public string seed = "hull";

    /// <summary>Search distance for new corners of the concave outline, in the points' units.</summary>
    public int scaleFactor = 10;
    public int number_of_dots = 120;

    /// <summary>How closely the concave outline follows the points, from 1 (loosely) to -1 (most closely).</summary>
    public double concavity = -0.5;

    /// <summary>Whether the points lie on a square grid.</summary>
    public bool isSquareGrid;

    private readonly List<DebugLine> _lines = [];

    public List<Node> dot_list { get; } = [];

    public Hull _hull { get; private set; } = new();

    /// <summary>Creates the points and draws everything. The same seed always gives the same points.</summary>
    public void generateHull()
    {
        setDots(number_of_dots);
        _hull.Clear();
        _hull = new Hull();
        _hull.setConvHull(dot_list);
        _hull.setConcaveHull(concavity, scaleFactor, isSquareGrid);
        Log.Info($"hull_edges cnt: {_hull.hull_edges.Count} _hull.hull_concave_edges.Count:{_hull.hull_concave_edges.Count}");
        _lines.ForEach(static line => Destroy(line.Owner));
        _lines.Clear();
        Draw(_hull.hull_edges, "#FFEB04", 0.2f);
        Draw(_hull.hull_concave_edges, "#3A8DFF", 0.4f);
        foreach (var dot in dot_list)
        {
            _lines.Add(DebugLine.Draw(PositionOf(dot, 0.3f), PositionOf(dot, 0.9f), Color.Parse("#F04F43")));
        }
    }

    protected override void Started() => generateHull();

    private static Vector3 PositionOf(Node node, float height) => new((float)(node.x - (_side / 2)) * _scale, height, (float)(node.y - (_side / 2)) * _scale);

    private void setDots(int count)
    {
        var random = new Random(seed.Aggregate(0, static (hash, letter) => (hash * 31) + letter));
        dot_list.Clear();
        for (var i = 0; i < count; i++)
        {
            dot_list.Add(new(random.Next(_side), random.Next(_side), i));
        }
        Node.RemoveDuplicates(dot_list);
    }

    private void Draw(List<Line> edges, string color, float height)
    {
        foreach (var edge in edges)
        {
            _lines.Add(DebugLine.Draw(PositionOf(edge.nodes[0], height), PositionOf(edge.nodes[1], height), Color.Parse(color)));
        }
    }
}

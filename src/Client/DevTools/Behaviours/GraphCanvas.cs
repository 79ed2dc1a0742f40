namespace Vantor.DevTools.Behaviours;

/// <summary>The base class of the canvases that draw a graph as boxes, with lines to the boxes that follow.</summary>
public abstract class GraphCanvas : Component
{
    /// <summary>Distance from a box to the next one: to the right, and down.</summary>
    private static readonly Vector2 _spacing = new(216, -46);
    private static readonly Color _highlightColor = Color.Parse("#FFC93C");

    /// <summary>All boxes and lines.</summary>
    private readonly List<SceneObject> _drawn = [];

    /// <summary>Column and row of each node's box.</summary>
    private readonly Dictionary<int, Vector2> _positions = [];

    /// <summary>Number of rows that are finished. The next box will be in the row after them.</summary>
    private int _rows;

    /// <summary>The panel that contains the graph and the buttons above it.</summary>
    protected Transform Panel => Transform.Parent!.Parent!;

    protected T Find<T>(string control) where T : class => Panel.DeepFindComponent<T>(control)!;

    /// <summary>Returns the text in the box of a node; null if the node doesn't exist.</summary>
    protected abstract string? GetTitle(int node);

    /// <summary>Returns the nodes to which lines lead from a node.</summary>
    protected abstract IEnumerable<int> GetNext(int node);

    /// <summary>Whether the box of a node is highlighted.</summary>
    protected abstract bool IsHighlighted(int node);

    protected abstract void OnClicked(int node);

    /// <summary>Draws a node and all nodes that follow from it.</summary>
    protected void Draw(int first)
    {
        _drawn.ForEach(Destroy);
        _drawn.Clear();
        _positions.Clear();
        _rows = 0;
        AddNode(first, Vector2.Zero);
        var columns = _positions.Values.Max(static position => position.X) + 1;
        ((RectTransform)Transform).SizeDelta = new Vector2(columns, _rows) * Vector2.Abs(_spacing); // a larger graph can be scrolled
    }

    /// <summary>Adds the box of a node, then the boxes of the nodes that follow. Each node has only one box.</summary>
    private void AddNode(int node, Vector2 position)
    {
        _positions[node] = position;
        var box = AddCopy("GO_Node", position * _spacing);
        box.Name = $"Node_{node}";
        var label = box.Transform.DeepFindComponent<Label>("txt_Node")!;
        label.Text = GetTitle(node)!;
        label.Color = IsHighlighted(node) ? _highlightColor : label.Color;
        box.GetComponent<Button>()!.Clicked.Add(() => OnClicked(node));
        var isLastInRow = true;
        foreach (var next in GetNext(node).Where(next => GetTitle(next) != null))
        {
            if (_positions.TryGetValue(next, out var existingPosition))
            {
                AddLine(position, existingPosition);
                continue;
            }
            isLastInRow = false;
            var nextPosition = new Vector2(position.X + 1, _rows);
            AddLine(position, nextPosition);
            AddNode(next, nextPosition);
        }
        _rows += isLastInRow ? 1 : 0;
    }

    /// <summary>Draws a line from a box to the next box.</summary>
    /// <param name="from">Column and row of the box. <paramref name="to"/> has those of the next one.</param>
    private void AddLine(Vector2 from, Vector2 to)
    {
        var boxSize = ((RectTransform)Transform.Find("GO_Node")!).Rect.Size;
        var isBack = to.X <= from.X;
        var start = (from * _spacing) + new Vector2(isBack ? 0 : boxSize.X, -boxSize.Y / 2);
        var direction = (to * _spacing) + (isBack ? new Vector2(boxSize.X / 2, -boxSize.Y) : new Vector2(0, -boxSize.Y / 2)) - start;
        var line = (RectTransform)AddCopy("GO_Line", start).Transform;
        line.Pivot = new Vector2(0, 0.5f);
        line.SizeDelta = line.SizeDelta with { X = direction.Length() };
        line.LocalEulerAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)));
    }

    private SceneObject AddCopy(string template, Vector2 position)
    {
        var copy = SceneObject.Instantiate(Transform.Find(template)!.Owner, Transform);
        ((RectTransform)copy.Transform).AnchoredPosition = position;
        copy.SetActive(true);
        _drawn.Add(copy);
        return copy;
    }
}

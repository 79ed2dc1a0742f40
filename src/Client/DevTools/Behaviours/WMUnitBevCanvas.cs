using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info.UnitBev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// A viewer for the behaviours of units on the world map, such as how they attack. Shows the nodes of a behaviour as boxes, connected by lines.
/// </summary>
public sealed class WMUnitBevCanvas : GraphCanvas
{
    private readonly Dictionary<int, WMUnitBevNode> _nodes = [];

    /// <summary>The first node of each behaviour.</summary>
    private WMUnitBevNode[] _entries = [];
    private WMUnitBevNode? _selectedNode;

    /// <summary>Number of nodes that the running behaviour had reached when the graph was last drawn.</summary>
    private int _enteredCount;

    /// <summary>Path of the source file of the behaviours.</summary>
    private string _source = "";

    /// <summary>The first node of the selected behaviour.</summary>
    private WMUnitBevNode Entry => _entries[Find<Dropdown>("dp_Behaviour").Value];

    /// <summary>Opens the viewer. The scene needs the game's cameras and interface.</summary>
    /// <param name="contentFolder">The content folder, with the source file of the behaviours.</param>
    public static WMUnitBevCanvas Open(string contentFolder)
    {
        var skin = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.DevTools.UnitBevViewer_prefab)!;
        skin.Transform.SetParent(BaseCanvas.Find().Transform, keepWorld: false);
        var canvas = skin.Transform.DeepFindComponent<Transform>("GO_Graph")!.Owner.AddComponent<WMUnitBevCanvas>();
        canvas._source = Path.Combine(contentFolder, "data", "WorldMap", UnitBevGraphs.FileName);
        return canvas;
    }

    protected override void Started()
    {
        Find<Dropdown>("dp_Behaviour").Changed.Add(_ => Select(Entry));
        Find<Button>("btn_Reload").Clicked.Add(Reload);
        Find<Button>("btn_Graph").Clicked.Add(() =>
        {
            Stop();
            Entry.Enter(input: 0); // runs the behaviour from its first node
        });
        Find<Button>("btn_Stop").Clicked.Add(Stop);
        Reload();
    }

    /// <summary>Draws the graph again when the running behaviour has reached another node or was stopped.</summary>
    protected override void Frame()
    {
        var entered = _nodes.Values.Count(static node => node.IsEntered);
        if (entered != _enteredCount)
        {
            _enteredCount = entered;
            Draw(Entry.Node.id);
        }
    }

    protected override void Destroyed() => Stop();

    protected override string? GetTitle(int node) => _nodes.GetValueOrDefault(node)?.name;

    protected override IEnumerable<int> GetNext(int node) => _nodes[node].Connections.Select(static connection => connection.To.Node.id);

    /// <summary>Whether the node is selected, or the running behaviour has reached it.</summary>
    protected override bool IsHighlighted(int node) => _nodes[node].IsEntered || _nodes[node] == _selectedNode;

    protected override void OnClicked(int node) => Select(_nodes[node]);

    /// <summary>Loads the behaviours from their source file again.</summary>
    private void Reload()
    {
        var graphs = TableJson.Read<UnitBevGraphs>(_source).Build(); // if the file has a mistake, this throws, and the graph stays as it is
        Stop();
        _nodes.Clear();
        foreach (var node in graphs.Nodes)
        {
            _nodes[node.id] = new WMUnitBevNode(node);
        }
        foreach (var (from, output, to, input) in graphs.Connections)
        {
            _nodes[from].Connections.Add((output, _nodes[to], input));
        }
        _entries = [.. _nodes.Values.Where(static node => node.Node is EntryNode)];
        Find<Dropdown>("dp_Behaviour").SetOptions(_entries.Select(static entry => entry.name));
        Select(Entry);
    }

    private void Stop()
    {
        foreach (var node in _nodes.Values)
        {
            node.Stop();
        }
    }

    private void Select(WMUnitBevNode node)
    {
        _selectedNode = node;
        var values = node.ValueInputs.Select(static input => $"{input.Label}: {input.Value}");
        Find<Label>("txt_Ports").Text = $"{node.name}\n{string.Join(", ", node.FlowInputs)} ➹ {string.Join(", ", node.FlowOutputs)}\n{string.Join("   ", values)}";
        Draw(Entry.Node.id);
    }
}

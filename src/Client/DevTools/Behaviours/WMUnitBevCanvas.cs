using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info.UnitBev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// How the units of the world map behave, as their text has it. A touched box tells its ports, and what was typed there; to step
/// through a behaviour marks the boxes that it comes to.
/// </summary>
public sealed class WMUnitBevCanvas : GraphCanvas
{
    private readonly Dictionary<int, WMUnitBevNode> _nodes = [];
    private WMUnitBevNode[] _entries = [];
    private WMUnitBevNode? _chosen;
    private int _entered;
    private string _source = "";

    private WMUnitBevNode Entry => _entries[Find<Dropdown>("dp_Behaviour").Value];

    /// <param name="sourceFolder">Where the text lies.</param>
    public static WMUnitBevCanvas Open(string sourceFolder)
    {
        var skin = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.DevTools.UnitBevViewer_prefab)!;
        skin.Transform.SetParent(BaseCanvas.Find().Transform, keepWorld: false);
        var canvas = skin.Transform.DeepFindComponent<Transform>("GO_Graph")!.Owner.AddComponent<WMUnitBevCanvas>();
        canvas._source = Path.Combine(sourceFolder, "data", "WorldMap", UnitBevGraphs.FileName);
        return canvas;
    }

    protected override void Started()
    {
        Find<Dropdown>("dp_Behaviour").Changed.Add(_ => Choose(Entry));
        Find<Button>("btn_Reload").Clicked.Add(Reload);
        Find<Button>("btn_Graph").Clicked.Add(() =>
        {
            Stop();
            Entry.Enter(0);
        });
        Find<Button>("btn_Stop").Clicked.Add(Stop);
        Reload();
    }

    /// <summary>The flow has come further.</summary>
    protected override void Frame()
    {
        var entered = _nodes.Values.Count(static node => node.IsEntered);
        if (entered != _entered)
        {
            _entered = entered;
            Draw(Entry.Node.id);
        }
    }

    protected override void Destroyed() => Stop();

    protected override string? GetTitle(int node) => _nodes.GetValueOrDefault(node)?.name;

    protected override IEnumerable<int> GetNext(int node) => _nodes[node].Connections.Select(static way => way.To.Node.id);

    protected override bool IsChosen(int node) => _nodes[node].IsEntered || _nodes[node] == _chosen;

    protected override void OnTouched(int node) => Choose(_nodes[node]);

    /// <summary>Behaviours as their text has them now.</summary>
    private void Reload()
    {
        var file = TableJson.Read<UnitBevGraphs>(_source).Build(); // with a mistake in it, the graph stays as it was
        Stop();
        _nodes.Clear();
        foreach (var node in file.Nodes)
        {
            _nodes[node.id] = new WMUnitBevNode(node);
        }
        foreach (var (from, output, to, input) in file.Connections)
        {
            _nodes[from].Connections.Add((output, _nodes[to], input));
        }
        _entries = [.. _nodes.Values.Where(static node => node.Node is EntryNode)];
        Find<Dropdown>("dp_Behaviour").SetOptions(_entries.Select(static entry => entry.name));
        Choose(Entry);
    }

    private void Stop()
    {
        foreach (var node in _nodes.Values)
        {
            node.Stop();
        }
    }

    private void Choose(WMUnitBevNode node)
    {
        _chosen = node;
        var said = node.ValueInputs.Select(static input => $"{input.Label}: {input.Value}");
        Find<Label>("txt_Ports").Text = $"{node.name}\n{string.Join(", ", node.FlowInputs)} ➹ {string.Join(", ", node.FlowOutputs)}\n{string.Join("   ", said)}";
        Draw(Entry.Node.id);
    }
}

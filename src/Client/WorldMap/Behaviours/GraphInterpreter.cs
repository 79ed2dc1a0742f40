using Vantor.Data.Scheme.Info.UnitBev;

namespace Vantor.Game.WorldMap;

/// <summary>The behaviour graphs of a file. Mistakes in the file are logged and skipped.</summary>
public sealed class GraphInterpreter
{
    private readonly Dictionary<int, Node> allNodes = [];

    /// <summary>The first node of each behaviour, by the behaviour's id.</summary>
    private readonly Dictionary<int, EntryNode> allEntrys = [];

    /// <summary>The nodes that each output leads to, and the number of the input through which each is entered.</summary>
    private readonly Dictionary<(int Node, int Output), List<(Node Node, int Input)>> _nextNodes = [];

    public GraphInterpreter(UnitBevFile file)
    {
        if (file.Mistake != null)
        {
            Log.Error(file.Mistake);
        }
        foreach (var node in file.Nodes)
        {
            allNodes[node.id] = node;
            if (node is EntryNode entry)
            {
                allEntrys[entry.bevId] = entry;
            }
        }
        foreach (var connection in file.Connections)
        {
            ConnectNode(connection);
        }
    }

    public Node? GetNode(int id) => allNodes.GetValueOrDefault(id);

    /// <summary>Creates a behaviour without starting it. Returns null if there is none with this id.</summary>
    public BehavioursChain? GetChain(int bevId) => allEntrys.TryGetValue(bevId, out var entry) ? new BehavioursChain(entry, this) : null;

    /// <summary>Returns the nodes that an output of a node leads to, in order.</summary>
    internal IReadOnlyList<(Node Node, int Input)> GetNextNodes(Node node, int output) => _nextNodes.TryGetValue((node.id, output), out var nodes) ? nodes : [];

    private void ConnectNode(ConnectionRelationship connection)
    {
        var (from, output, to, input) = connection;
        if (GetNode(from) is not { } source || output < 0 || output >= source.Outputs.Count)
        {
            Log.Error($"Node Id:{from} 输出端口不包含 Index:{output}"); // "The node has no output with this index."
            return;
        }
        if (GetNode(to) is not { } target || input < 0 || input >= target.Inputs.Count)
        {
            Log.Error($"Node Id:{to} 输入端口不包含 Index:{input}"); // "The node has no input with this index."
            if (GetNode(to) is EntryNode) // an entry is the first node of a behaviour, so nothing can lead to it
            {
                Log.Error("Entry 已经设置过了,不允许有多个Entry"); // "There can be only one entry."
            }
            return;
        }
        if (!_nextNodes.TryGetValue((from, output), out var nodes))
        {
            _nextNodes[(from, output)] = nodes = [];
        }
        nodes.Remove((target, input)); // a connection that the file repeats counts once
        nodes.Add((target, input));
    }
}

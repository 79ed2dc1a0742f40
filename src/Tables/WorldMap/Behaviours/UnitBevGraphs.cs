namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>The behaviour graphs of units on the world map, as they are written in JSON.</summary>
public class UnitBevGraphs
{
    public const string FileName = "UnitBevs_Common.json";

    /// <summary>Keyed by behaviour id, then by the name of the node.</summary>
    public Dictionary<int, Dictionary<string, Node>> Behaviours = [];

    /// <summary>Returns the graphs as the table stores them.</summary>
    public UnitBevFile Build()
    {
        var file = new UnitBevFile();
        foreach (var (behaviour, nodes) in Behaviours)
        {
            foreach (var node in nodes.Values)
            {
                node.id = file.Nodes.Count + 1;
                file.Nodes.Add(node);
            }
            nodes.Values.OfType<EntryNode>().Single().bevId = behaviour;
            file.Connections.AddRange(
                from node in nodes.Values
                from output in node.To
                from target in output.Value
                select new ConnectionRelationship(node.id, GetOutputIndex(node, output.Key), nodes[target.Split('.')[0]].id, GetInputIndex(nodes, target)));
        }
        return file;
    }

    /// <summary>Returns the index of an output, or -1 if the node has no such output.</summary>
    protected static int GetOutputIndex(Node node, string output) => IndexOf(node.Outputs, output);

    /// <summary>Returns the index of a node's input, or -1 if the node or the input doesn't exist.</summary>
    /// <param name="target">Name of a node, optionally followed by a dot and the name of its input. The default is the first input.</param>
    protected static int GetInputIndex(Dictionary<string, Node> nodes, string target)
    {
        if (!nodes.TryGetValue(target.Split('.')[0], out var node))
        {
            return -1;
        }
        if (target.Split('.') is [_, var input])
        {
            return IndexOf(node.Inputs, input);
        }
        return node.Inputs.Count > 0 ? 0 : -1;
    }

    private static int IndexOf(IReadOnlyList<string> names, string name) => names.ToList().IndexOf(name);
}

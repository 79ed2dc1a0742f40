using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info.UnitBev;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>The behaviour graphs of the world map's units as text: by behaviour, its nodes by name.</summary>
internal sealed class WMUnitBevFlowScript : IMapText
{
    public const string FileName = "UnitBevs_Common.json";

    public Dictionary<int, Dictionary<string, Node>> Behaviours = [];

    public IEnumerable<(TablePlace Place, string Mistake)> FindMistakes()
    {
        foreach (var (behaviour, nodes) in Behaviours)
        {
            var place = new TablePlace(new TablePlace(null, nameof(Behaviours)), $"{behaviour}");
            if (nodes.Values.Count(static node => node is EntryNode) != 1)
            {
                yield return (place, "a behaviour has one entry");
            }
            foreach (var (name, node) in nodes)
            {
                var ways = new TablePlace(new TablePlace(place, name), nameof(node.To));
                foreach (var (output, targets) in node.To)
                {
                    if (!node.Outputs.Contains(output))
                    {
                        yield return (ways, $"there is no way out {output}, only {string.Join(", ", node.Outputs)}");
                    }
                    foreach (var target in targets.Where(target => PortOf(nodes, target) < 0))
                    {
                        yield return (ways, $"nothing is called {target}");
                    }
                }
            }
        }
    }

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
                select new ConnectionRelationship(node.id, IndexOf(node.Outputs, output.Key), nodes[target.Split('.')[0]].id, PortOf(nodes, target)));
        }
        return file;
    }

    /// <summary>As the game reads it.</summary>
    public void Save(BinaryWriter writer) => writer.Write(Build().ToBytes());

    /// <summary>An error is only told. What was written until then remains.</summary>
    public void SerializeToBinaryFile(string path)
    {
        try
        {
            using var writer = new BinaryWriter(File.Create(path));
            Save(writer);
        }
        catch (Exception error)
        {
            Log.Error($"{error.Message} Graph序列化失败");
        }
    }

    /// <summary>The number of a way into a node, or -1 if there is none.</summary>
    private static int PortOf(Dictionary<string, Node> nodes, string target) =>
        !nodes.TryGetValue(target.Split('.')[0], out var node) ? -1 : target.Split('.') is [_, var input] ? IndexOf(node.Inputs, input) : node.Inputs.Count > 0 ? 0 : -1;

    private static int IndexOf(IReadOnlyList<string> names, string name) => names.ToList().IndexOf(name);
}

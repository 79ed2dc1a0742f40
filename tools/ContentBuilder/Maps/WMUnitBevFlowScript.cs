using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info.UnitBev;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Checks the behaviour graphs of the world map's units and converts them to the binary form that the game reads.</summary>
internal sealed class WMUnitBevFlowScript : UnitBevGraphs, ICheckedMapFile
{
    public IEnumerable<(TablePlace Place, string Mistake)> FindMistakes()
    {
        foreach (var (behaviour, nodes) in Behaviours)
        {
            var place = new TablePlace(new TablePlace(null, nameof(Behaviours)), $"{behaviour}");
            if (nodes.Values.Count(static node => node is EntryNode) != 1)
            {
                yield return (place, "a behaviour needs exactly one node of the kind Entry");
            }
            foreach (var (name, node) in nodes)
            {
                var connections = new TablePlace(new TablePlace(place, name), nameof(node.To));
                foreach (var (output, targets) in node.To)
                {
                    if (GetOutputIndex(node, output) < 0)
                    {
                        yield return (connections, $"this node has no output {output}, only {string.Join(", ", node.Outputs)}");
                    }
                    foreach (var target in targets.Where(target => GetInputIndex(nodes, target) < 0))
                    {
                        yield return (connections, $"there is no node or input {target}");
                    }
                }
            }
        }
    }

    /// <summary>Writes the graphs in the binary form that the game reads.</summary>
    public void Save(BinaryWriter writer) => writer.Write(Build().ToBytes());

    /// <summary>Writes the graphs to a file. Errors are only logged, and the file may then be incomplete.</summary>
    public void SerializeToBinaryFile(string path)
    {
        try
        {
            using var writer = new BinaryWriter(File.Create(path));
            Save(writer);
        }
        catch (Exception error)
        {
            Log.Error($"{error.Message} Graph序列化失败"); // "The graphs couldn't be written."
        }
    }
}

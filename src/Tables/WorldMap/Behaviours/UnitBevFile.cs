namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>
/// The behaviours of units on the world map: the nodes of all behaviour graphs, and the connections
/// between them. A behaviour consists of all nodes that can be reached from its <see cref="EntryNode"/>.
/// </summary>
public sealed class UnitBevFile
{
    public List<Node> Nodes = [];

    /// <summary>All connections. If an output has several connections, they are followed in this order.</summary>
    public List<ConnectionRelationship> Connections = [];

    /// <summary>The reason why the file couldn't be read completely, or null. Everything before the error is kept.</summary>
    public string? Mistake { get; private set; }

    /// <summary>Reads a file. If the file is invalid, sets <see cref="Mistake"/> and doesn't throw.</summary>
    public static UnitBevFile Read(byte[] bytes)
    {
        var file = new UnitBevFile();
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes));
            file.Mistake = file.ReadNodes(reader) ?? file.ReadConnections(reader);
        }
        catch (Exception error) when (error is IOException or FormatException)
        {
            file.Mistake = error.Message;
        }
        return file;
    }

    public byte[] ToBytes()
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Nodes.Count);
        foreach (var node in Nodes)
        {
            writer.Write((byte)node.nodeType);
            node.SaveNodeInfo(writer);
        }
        foreach (var node in Nodes)
        {
            SavePortsInfo(node, writer);
        }
        return bytes.ToArray();
    }

    private void SavePortsInfo(Node node, BinaryWriter writer)
    {
        var connections = Connections.FindAll(connection => connection.sourceNodeId == node.id);
        writer.Write((byte)node.Outputs.Count);
        writer.Write(connections.Count);
        foreach (var connection in connections)
        {
            writer.Write(connection.sourceNodeId);
            writer.Write(connection.sourcePortIndex);
            writer.Write(connection.targetNodeId);
            writer.Write(connection.targetPortIndex);
        }
    }

    private string? ReadNodes(BinaryReader reader)
    {
        for (var remaining = reader.ReadInt32(); remaining > 0; remaining--)
        {
            var type = reader.ReadByte();
            if (Node.Create((EBevNodeType)type) is not { } node)
            {
                return $"NodeType:{type} 无法创建Node实例,请检查"; // "No node of this type can be created."
            }
            node.LoadNodeInfo(reader);
            Nodes.Add(node);
        }
        return null;
    }

    private string? ReadConnections(BinaryReader reader)
    {
        foreach (var node in Nodes)
        {
            if (reader.ReadByte() != (byte)node.Outputs.Count)
            {
                return $"node ID:{node.id} 输出端口数量不匹配"; // "The node has the wrong number of outputs."
            }
            for (var remaining = reader.ReadInt32(); remaining > 0; remaining--)
            {
                Connections.Add(new(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()));
            }
        }
        return null;
    }
}

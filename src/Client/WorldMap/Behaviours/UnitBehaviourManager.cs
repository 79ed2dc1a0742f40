using GameUtils;
using Vantor.Data.Scheme.Info.UnitBev;

namespace Vantor.Game.WorldMap;

/// <summary>The behaviour graphs of all units, read when the first one is asked for.</summary>
public sealed class UnitBehaviourManager : Singleton<UnitBehaviourManager>
{
    private readonly Dictionary<int, BevNodeInfo> _nodes = [];
    private readonly Dictionary<int, EntryInfo> _entries = [];
    private readonly Dictionary<(int Node, int Output), List<(BevNodeInfo Node, int Input)>> _ways = [];
    private readonly HashSet<int> _missing = [];

    private UnitBehaviourManager()
    {
    }

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        if (AssetBundleLoader.GetInstance().SyncLoadAsset(ABResourcesFolder.GetInstance().data.WorldMap.UnitBevs_Common_txt) is TextAsset file)
        {
            Init(UnitBevFile.Read(file.Bytes));
        }
    }

    /// <summary>In place of the graphs before. What is wrong in them is told, and left out.</summary>
    public void Init(UnitBevFile file)
    {
        _nodes.Clear();
        _entries.Clear();
        _ways.Clear();
        _missing.Clear();
        if (file.Mistake != null)
        {
            Log.Error(file.Mistake);
        }
        foreach (var node in file.Nodes)
        {
            _nodes[node.id] = node;
            if (node is EntryInfo entry)
            {
                _entries[entry.bevId] = entry;
            }
        }
        foreach (var connection in file.Connections)
        {
            Connect(connection);
        }
    }

    /// <summary>A new one, not running yet. Null when there is no such behaviour; the log says so once.</summary>
    public BehavioursChain? GetBevChain(int bevId)
    {
        if (_entries.TryGetValue(bevId, out var entry))
        {
            return new BehavioursChain(entry, this);
        }
        if (_missing.Add(bevId))
        {
            Log.Error($"bevId:{bevId} 不存在");
        }
        return null;
    }

    /// <summary>Where a way out of a node leads, in order.</summary>
    internal IReadOnlyList<(BevNodeInfo Node, int Input)> GetWays(BevNodeInfo node, int output) =>
        _ways.TryGetValue((node.id, output), out var ways) ? ways : [];

    private void Connect(ConnectionRelationship connection)
    {
        var (from, output, to, input) = connection;
        if (!_nodes.TryGetValue(from, out var source) || output < 0 || output >= source.Outputs.Count)
        {
            Log.Error($"Node Id:{from} 输出端口不包含 Index:{output}");
            return;
        }
        if (!_nodes.TryGetValue(to, out var target) || input < 0 || input >= target.Inputs.Count)
        {
            Log.Error($"Node Id:{to} 输入端口不包含 Index:{input}");
            return;
        }
        if (!_ways.TryGetValue((from, output), out var ways))
        {
            _ways[(from, output)] = ways = [];
        }
        ways.Remove((target, input));
        ways.Add((target, input));
    }
}

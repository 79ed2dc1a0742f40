using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>The behaviours of a category as a graph: their heads, and the actions to which they lead.</summary>
public sealed partial class BevFlowScript
{
    private readonly Dictionary<int, SkillFlowNode> _nodes;
    private readonly List<SkillStartEvent> _heads;

    public BevFlowScript(BevAction action)
    {
        Action = action;
        _nodes = action.NodeList.ToDictionary(static node => node.Key, node => new SkillFlowNode(this, node.Value));
        _heads = [.. action.BevList.Values.Select(bev => new SkillStartEvent(this, bev))];
        if (_heads.Count == 0)
        {
            AddBehaviour();
        }
    }

    public BevAction Action { get; }

    public string category => Action.Catagory;

    /// <summary>The behaviour that is shown.</summary>
    public SkillStartEvent? primeNode { get; set; }

    public bool isRunning { get; private set; }

    public bool isPaused { get; private set; }

    public float elapsedTime { get; private set; }

    public IReadOnlyList<SkillStartEvent> GetBevsStartNodes() => _heads;

    /// <summary>Another graph of the same behaviours may have added or replaced it since.</summary>
    public SkillFlowNode? Find(int id) => !Action.NodeList.TryGetValue(id, out var node) ? null
        : _nodes.TryGetValue(id, out var known) && known.Node == node ? known
        : _nodes[id] = new SkillFlowNode(this, node);

    /// <summary>Another graph with the same behaviours, which runs by itself.</summary>
    public BevFlowScript Clone() => new(Action);

    /// <summary>Starting a graph starts no behaviour yet: its heads are invoked.</summary>
    public void StartGraph(SkillStartEvent? head)
    {
        if (isRunning && !isPaused)
        {
            Log.Warning("Graph is already Active.");
            return;
        }
        if (head == null)
        {
            Log.Warning("You've tried to start graph without a 'Start' node.");
            return;
        }
        elapsedTime = isPaused ? elapsedTime : 0;
        isRunning = true;
        isPaused = false;
    }

    public void Pause() => isPaused = isRunning;

    public void Stop()
    {
        isRunning = false;
        isPaused = false;
        _heads.ForEach(static head => head.Stop());
    }

    public void UpdateGraph()
    {
        if (isRunning && !isPaused)
        {
            elapsedTime += Time.Delta;
            _heads.ForEach(static head => head.Tick());
        }
    }

    internal void Enter(List<int>? ids, Dictionary<string, object?> flow)
    {
        foreach (var id in ids ?? [])
        {
            Find(id)?.Execute(flow);
        }
    }
}

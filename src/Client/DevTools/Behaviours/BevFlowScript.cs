using System.Xml.Linq;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>The behaviours of a category as a graph: their heads, and the actions to which they lead.</summary>
public partial class BevFlowScript
{
    private readonly Dictionary<int, SkillFlowNode> _nodes;
    private readonly List<SkillStartEvent> _heads;
    private readonly Func<BevFlowScript, Bev, SkillStartEvent> _newHead;
    private Action<bool>? _onEnd;

    public BevFlowScript(BevAction action) : this(action, static (graph, bev) => new SkillStartEvent(graph, bev))
    {
    }

    private protected BevFlowScript(BevAction action, Func<BevFlowScript, Bev, SkillStartEvent> newHead)
    {
        Action = action;
        _newHead = newHead;
        _nodes = action.NodeList.ToDictionary(static node => node.Key, node => new SkillFlowNode(this, node.Value));
        _heads = [.. action.BevList.Values.Select(bev => newHead(this, bev))];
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

    /// <summary>All heads, also those that can't be played yet.</summary>
    public IReadOnlyList<SkillStartEvent> Heads => _heads;

    /// <summary>Without those that have no number.</summary>
    public IReadOnlyList<SkillStartEvent> GetBevsStartNodes() => [.. _heads.Where(static head => head.Bev.BevID > 0)];

    /// <summary>Another graph of the same behaviours may have added or replaced it since.</summary>
    public SkillFlowNode? Find(int id) => !Action.NodeList.TryGetValue(id, out var node) ? null
        : _nodes.TryGetValue(id, out var known) && known.Node == node ? known
        : _nodes[id] = new SkillFlowNode(this, node);

    public XDocument SerializeXML() => XMLSerializer.Serialize(this);

    /// <summary>Another graph with the same behaviours, which runs by itself.</summary>
    public virtual BevFlowScript Clone() => new(Action);

    /// <summary>Starting a graph starts no behaviour yet: its heads are invoked.</summary>
    /// <param name="agent">On whose behalf it runs.</param>
    /// <param name="callback">Told once, at the graph's end. One that runs already tells this one, too.</param>
    public void StartGraph(SkillStartEvent? head, Component? agent, Action<bool>? callback = null)
    {
        if (isRunning && !isPaused)
        {
            _onEnd += callback;
            Log.Warning("Graph is already Active.");
            return;
        }
        if (agent == null)
        {
            Log.Warning("You've tried to start a graph with null Agent.");
            return;
        }
        if (head == null)
        {
            Log.Warning("You've tried to start graph without a 'Start' node.");
            return;
        }
        _onEnd += callback;
        elapsedTime = isPaused ? elapsedTime : 0;
        isRunning = true;
        isPaused = false;
    }

    public void Pause() => isPaused = isRunning;

    /// <param name="isSuccess">It has come to its end by itself.</param>
    public void Stop(bool isSuccess = false)
    {
        isRunning = false;
        isPaused = false;
        _heads.ForEach(head => head.Stop(isSuccess));
        var whenOver = _onEnd;
        _onEnd = null;
        whenOver?.Invoke(isSuccess);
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

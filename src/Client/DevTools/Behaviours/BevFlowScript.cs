using System.Xml.Linq;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// A graph with all behaviours of a category. A behaviour is what a skill, a buff or a death looks like in battle. Despite its name, a
/// <see cref="BevAction"/> is the whole category.
/// </summary>
public partial class BevFlowScript
{
    private readonly Dictionary<int, SkillFlowNode> _nodes;
    private readonly List<SkillStartEvent> _heads;

    /// <summary>Creates the head of a behaviour: the node at which it starts. Derived classes have their own type of head.</summary>
    private readonly Func<BevFlowScript, Bev, SkillStartEvent> _createHead;

    /// <summary>Called when the graph ends. The argument is whether it counts as completed.</summary>
    private Action<bool>? _onEnd;

    public BevFlowScript(BevAction action) : this(action, static (graph, bev) => new SkillStartEvent(graph, bev))
    {
    }

    private protected BevFlowScript(BevAction action, Func<BevFlowScript, Bev, SkillStartEvent> createHead)
    {
        Action = action;
        _createHead = createHead;
        _nodes = action.NodeList.ToDictionary(static node => node.Key, node => new SkillFlowNode(this, node.Value));
        _heads = [.. action.BevList.Values.Select(bev => createHead(this, bev))];
        if (_heads.Count == 0 && KeepsHeadAndEnd)
        {
            AddBehaviour();
        }
    }

    /// <summary>The category's row in the design table.</summary>
    public BevAction Action { get; }

    /// <summary>The name of the category, such as "common".</summary>
    public string category => Action.Catagory;

    /// <summary>The behaviour that <see cref="SkillGraphRunner"/> plays; null for none.</summary>
    public SkillStartEvent? primeNode { get; set; }

    /// <summary>Whether the graph has started and not yet ended. Also true while it is paused.</summary>
    public bool isRunning { get; private set; }

    public bool isPaused { get; private set; }

    /// <summary>Seconds since the start, without pauses.</summary>
    public float elapsedTime { get; private set; }

    /// <summary>The first node of each behaviour.</summary>
    public IReadOnlyList<SkillStartEvent> Heads => _heads;

    /// <summary>Whether the graph always has at least one head and one end.</summary>
    private protected virtual bool KeepsHeadAndEnd => true;

    /// <summary>Returns the first node of each behaviour with an id above 0. Other behaviours can't be played.</summary>
    public IReadOnlyList<SkillStartEvent> GetBevsStartNodes() => [.. _heads.Where(static head => head.Bev.BevID > 0)];

    /// <summary>
    /// Returns the node with this id; null if there is none. Also finds nodes that were added or replaced in another copy of the
    /// graph (see <see cref="Clone"/>).
    /// </summary>
    public SkillFlowNode? Find(int id)
    {
        if (!Action.NodeList.TryGetValue(id, out var node))
        {
            return null;
        }
        return _nodes.TryGetValue(id, out var known) && known.Node == node ? known : _nodes[id] = new SkillFlowNode(this, node);
    }

    public XDocument SerializeXML() => XMLSerializer.Serialize(this);

    /// <summary>Creates a copy of the graph that runs independently. The copy uses the same row of the design table.</summary>
    public virtual BevFlowScript Clone() => new(Action);

    /// <summary>
    /// Marks the graph as running, or resumes it after a pause. To start a behaviour, also call <see cref="SkillStartEvent.Invoke"/> of its head.
    /// </summary>
    /// <param name="head">The behaviour that will be played. If it is null, the graph doesn't start.</param>
    /// <param name="agent">The component for which the graph runs. If it is null, the graph doesn't start.</param>
    /// <param name="callback">Called once, when the graph ends. The argument is whether the graph counts as completed.</param>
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

    /// <param name="isSuccess">Whether the graph counts as completed. Otherwise it counts as interrupted.</param>
    public void Stop(bool isSuccess = false)
    {
        isRunning = false;
        isPaused = false;
        _heads.ForEach(head => head.Stop(isSuccess));
        var onEnd = _onEnd;
        _onEnd = null;
        onEnd?.Invoke(isSuccess);
    }

    /// <summary>Advances the graph by one frame, unless it is paused.</summary>
    public void UpdateGraph()
    {
        if (isRunning && !isPaused)
        {
            elapsedTime += Time.Delta;
            _heads.ForEach(static head => head.Tick());
        }
    }

    /// <summary>Plays the nodes with these ids, and then the nodes that follow them.</summary>
    /// <param name="flow">The values that all nodes of the running behaviour share, by name.</param>
    internal void Enter(List<int>? ids, Dictionary<string, object?> flow)
    {
        foreach (var id in ids ?? [])
        {
            Find(id)?.Execute(flow);
        }
    }
}

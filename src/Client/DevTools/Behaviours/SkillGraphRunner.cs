namespace Vantor.DevTools.Behaviours;

/// <summary>What happens to a graph when its runner is deactivated.</summary>
public enum DisableAction
{
    /// <summary>The graph stops.</summary>
    DisableBehaviour = 0,
    PauseBehaviour = 1,
    DoNothing = 2,
}

/// <summary>Plays the behaviours in a graph: what skills and buffs look like in battle.</summary>
public partial class SkillGraphRunner : Component
{
    /// <summary>The runner's copies of graphs, by their originals.</summary>
    private readonly Dictionary<BevFlowScript, BevFlowScript> instances = [];

    /// <summary>Called when a runner has started, paused or stopped its graph. The argument is the runner.</summary>
    public static Action<SkillGraphRunner>? onOwnerBehaviourStateChange { get; set; }

    /// <summary>The graph to run. When it starts, the runner's own copy takes its place.</summary>
    public BevFlowScript? graph { get; set; }

    /// <summary>What happens to the graph when the runner is deactivated.</summary>
    public DisableAction disableAction { get; set; }

    /// <summary>Returns this runner's copy of a graph, and creates it if there is none yet.</summary>
    public BevFlowScript? GetInstance(BevFlowScript? original)
    {
        if (original == null || instances.ContainsValue(original))
        {
            return original;
        }
        if (!instances.TryGetValue(original, out var copy))
        {
            instances[original] = copy = original.Clone();
        }
        return copy;
    }

    /// <summary>
    /// Plays the behaviour that is selected in the graph as its <c>primeNode</c>, or resumes it after a pause. Call <see cref="StopBehaviour"/> before the
    /// next start: a behaviour without an end node leaves the graph running.
    /// </summary>
    /// <param name="callback">Called once, when the behaviour has ended or was stopped. The argument is whether it counts as completed.</param>
    public void StartBehaviour(Action<bool>? callback = null)
    {
        var selectedId = graph?.primeNode?.Bev.BevID; // needed to find the selected behaviour in the copy of the graph
        graph = GetInstance(graph);
        if (graph == null)
        {
            return;
        }
        var isNew = !graph.isRunning; // a paused graph still counts as running
        var hasReported = false;
        graph.primeNode = graph.GetBevsStartNodes().FirstOrDefault(startNode => startNode.Bev.BevID == selectedId);
        graph.StartGraph(graph.primeNode, this, Report);
        if (isNew)
        {
            graph.primeNode?.Invoke(Report); // plays the behaviour, since StartGraph only marks the graph as running
        }
        onOwnerBehaviourStateChange?.Invoke(this);

        void Report(bool isSuccess)
        {
            if (!hasReported)
            {
                hasReported = true;
                callback?.Invoke(isSuccess);
            }
        }
    }

    /// <summary>Starts no more nodes. Nodes that are already playing continue.</summary>
    public void PauseBehaviour() => ChangeGraph(static graph => graph.Pause());

    /// <param name="isSuccess">Whether the behaviour counts as completed. Otherwise it counts as interrupted.</param>
    public void StopBehaviour(bool isSuccess = true) => ChangeGraph(graph => graph.Stop(isSuccess));

    public void UpdateBehaviour() => graph?.UpdateGraph();

    protected override void Frame() => UpdateBehaviour();

    /// <summary>Stops or pauses the graph as set in <see cref="disableAction"/>. Does nothing while the program quits.</summary>
    protected override void Deactivated()
    {
        if (App.IsQuitting || disableAction == DisableAction.DoNothing)
        {
            return;
        }
        if (disableAction == DisableAction.PauseBehaviour)
        {
            PauseBehaviour();
        }
        else
        {
            StopBehaviour();
        }
    }

    protected override void Destroyed()
    {
        if (!App.IsQuitting)
        {
            StopBehaviour();
        }
    }

    private void ChangeGraph(Action<BevFlowScript> change)
    {
        if (graph != null)
        {
            change(graph);
            onOwnerBehaviourStateChange?.Invoke(this);
        }
    }
}

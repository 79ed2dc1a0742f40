using System.Globalization;
using GameUtils;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle.Behaviours;

/// <summary>
/// Plays behaviours. A behaviour is a graph of nodes, in which each node starts the next ones when it ends. An agent is a behaviour that is being played.
/// To interrupt an agent, set its status to <see cref="E_BevAgentStatus.INTERRUPT"/>.
/// </summary>
public sealed partial class Sys_BevAgent : EcsSysSingleton<Sys_BevAgent>
{
    // The routes of a behaviour. Each is a sequence of nodes.
    private const short _mainRoute = 0;
    private const short _tickRoute = 1; // prepared when the behaviour starts, but nothing plays it at present
    private const short _interruptRoute = 3; // played when the behaviour is interrupted
    /// <summary>In the list of the next nodes: the route ends here.</summary>
    private const int _endOfRoute = -1;

    [Injected] private readonly EntityFilter<Comp_BevAgent>? _agents = null;

    private Sys_BevAgent()
    {
    }

    /// <summary>Starts a behaviour of an entity. If the behaviour is null, it fails at once.</summary>
    /// <param name="recipientIds">The entities that the behaviour affects, such as the targets of a missile.</param>
    /// <param name="durations">For each recipient, the seconds until the hit lands.</param>
    /// <param name="interruptable">Whether the behaviour ends when the entity is interrupted. The behaviour's row in the table can forbid this.</param>
    /// <param name="running">A list that contains the agent while it runs.</param>
    /// <param name="onEnd">Called when the behaviour has ended. The second argument is whether it has succeeded.</param>
    public static Comp_BevAgent Play(
        BevChain? chain, int casterId, int[]? recipientIds = null, float[]? durations = null, Vector3 targetPos = default, float speed = 1,
        bool interruptable = true, List<Comp_BevAgent>? running = null, Action<Comp_BevAgent, bool>? onEnd = null, Vector3 targetRot = default)
    {
        var agent = BattleScheduler.NewBevAgentEntity();
        agent.flow = InternalNodeFactory.FlowTemplate(casterId, recipientIds ?? [], durations ?? [], targetPos, targetRot, targetScale: default, speed);
        agent.bevChain = chain;
        agent.agentID = Utility.GetActorID();
        agent.preAtkInterruptable = interruptable;
        if (running != null)
        {
            running.Add(agent);
            agent.onEnd += (ended, _) => running.Remove(ended);
        }
        agent.onEnd += onEnd;
        singleton.Begin(agent);
        return agent;
    }

    /// <summary>Starts an agent. Its behaviour, its id and the values for its nodes have to be set before.</summary>
    public void Begin(Comp_BevAgent agent)
    {
        agent.Routes[_mainRoute] = ReferencePool.Acquire<Comp_BevAgent.Route>();
        if (agent.bevChain is not { bev: { BevID: > 0, StartIDs: { Count: > 0 } starts } bev, nodes: { } nodes } || !starts.TrueForAll(nodes.ContainsKey))
        {
            OnNodeFinished(agent, _mainRoute, isSuccess: false);
            return;
        }
        agent.flow ??= [];
        agent.flow.TryAdd(InternalProcessSys.EntityDic, new Dictionary<string, int>());
        agent.configureInterruptable = bev.Interruptable == 1; // whether the table allows interrupts
        agent.status = E_BevAgentStatus.RUNNING;
        if (bev.TickIDs is { Count: > 0 } ticks && ticks.TrueForAll(nodes.ContainsKey))
        {
            agent.Routes[_tickRoute] = ReferencePool.Acquire<Comp_BevAgent.Route>();
        }
        Execute(agent, starts, _mainRoute);
    }

    /// <summary>Handles interrupts, and removes behaviours that have ended.</summary>
    public override void Run()
    {
        foreach (var (entity, agent) in _agents!)
        {
            if (agent.status == E_BevAgentStatus.INTERRUPT)
            {
                Interrupt(agent);
            }
            var hasEnded = agent.status == E_BevAgentStatus.CLOSED && !agent.Routes.Values.Any(static route => route.executing > 0);
            if (hasEnded || agent.agentID < 1) // the id is 0 if no behaviour was started
            {
                entity.Destroy();
            }
        }
    }

    private void Interrupt(Comp_BevAgent agent)
    {
        if (agent.interrupted)
        {
            return; // the behaviour is already ending
        }
        agent.interrupted = true;
        agent.Routes[_interruptRoute] = ReferencePool.Acquire<Comp_BevAgent.Route>();
        if (agent.bevChain?.bev.InterruptIDs is { Count: > 0 } interrupts && interrupts.TrueForAll(agent.bevChain.nodes.ContainsKey))
        {
            Execute(agent, interrupts, _interruptRoute);
        }
        else
        {
            OnNodeFinished(agent, _interruptRoute, isSuccess: false);
        }
    }

    private void Execute(Comp_BevAgent agent, List<int> nodes, short route)
    {
        foreach (var node in nodes)
        {
            if (node >= 0)
            {
                Execute(agent, node, route);
            }
        }
    }

    private void Execute(Comp_BevAgent agent, int nodeId, short route)
    {
        if (agent.status == E_BevAgentStatus.CLOSED)
        {
            return;
        }
        if (!agent.bevChain!.nodes.TryGetValue(nodeId, out var node))
        {
            if (route != _tickRoute)
            {
                OnNodeFinished(agent, route, isSuccess: false);
            }
            return;
        }
        Dictionary<string, object?>? references;
        try
        {
            references = GetRef(agent, node);
        }
        catch (KeyNotFoundException error)
        {
            Log.Error(error, $"behaviour {agent.bevChain.bev.BevID}");
            OnNodeFinished(agent, route, isSuccess: false);
            return;
        }
        agent.Routes[route].executing++;
        // Creates the node, which is carried out in the next tick, and then calls OnReport.
        InternalNodeFactory.GetInternalNode((E_NodeType)node.Action, references, agent.flow!, report => OnReport(agent, node, route, report), E_BevNodeSource.Runtime);
    }

    /// <summary>Returns a node's parameters: constants, and stored values of the behaviour. Null if the node has no parameters.</summary>
    private static Dictionary<string, object?>? GetRef(Comp_BevAgent agent, ActionNode node)
    {
        if (node.RefList == null)
        {
            return null;
        }
        var references = new Dictionary<string, object?> { ["eFunction"] = node.NodeType }; // the variant of the action, such as a curved line
        foreach (var reference in node.RefList)
        {
            // If the ID is negative, the parameter is a constant. Otherwise, the ID is that of a node whose KeyName says which stored value to use.
            references[reference.Name] = reference.ID < 0 ? reference.Value : GetFlowValue(agent.flow!, agent.bevChain!.nodes[reference.ID].value.KeyName);
        }
        return references;
    }

    /// <summary>Returns a stored value as text, like the constants in the tables. Points are rounded to one decimal place.</summary>
    private static string GetFlowValue(Dictionary<string, object?> flow, string key) => flow.GetValueOrDefault(key) switch
    {
        null => throw new KeyNotFoundException($"a node needs a value that isn't stored == keyName: {key}"),
        Vector3 point => string.Create(CultureInfo.InvariantCulture, $"({point.X:F1}, {point.Y:F1}, {point.Z:F1})"),
        var value => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };

    /// <summary>Starts the next nodes when a node has ended, or when its animation has reached the moment for them.</summary>
    private void OnReport(Comp_BevAgent agent, ActionNode node, short route, FinishedCallBackParams report)
    {
        if (!agent.Routes.TryGetValue(route, out var routeState))
        {
            return; // the agent has been reset, because the battle is over
        }
        if (report.IsSuccess)
        {
            OnInternalFinished(agent, (E_NodeType)node.Action, report.Obj); // stores the node's result
        }
        if (report.idx != 0) // the node hasn't ended yet
        {
            Next(agent, node, route, report);
            return;
        }
        routeState.executing--;
        var isRunning = agent.status is E_BevAgentStatus.BEGIN or E_BevAgentStatus.RUNNING;
        var continues = isRunning || (agent.status == E_BevAgentStatus.INTERRUPT && route == _interruptRoute);
        if (continues && !Next(agent, node, route, report))
        {
            OnNodeFinished(agent, route, report.IsSuccess);
        }
    }

    /// <summary>Starts the nodes that follow. Returns false if there are none.</summary>
    private bool Next(Comp_BevAgent agent, ActionNode node, short route, FinishedCallBackParams report)
    {
        var canContinue = report.IsSuccess || route == _interruptRoute; // after an interrupt, the nodes run even if one of them fails
        if (!canContinue || node.NextList?.ElementAtOrDefault(report.idx)?.NextIDs is not { } next || next.Contains(_endOfRoute))
        {
            return false;
        }
        Execute(agent, next, route);
        return true;
    }

    /// <summary>
    /// Ends the behaviour if a node has failed, or if no node is left. A behaviour with nodes for interrupts lasts until it is interrupted or a node
    /// fails.
    /// </summary>
    private static void OnNodeFinished(Comp_BevAgent agent, short route, bool isSuccess)
    {
        if (!isSuccess || (agent.Routes[route].executing < 1 && (route == _interruptRoute || agent.bevChain!.bev.InterruptIDs is not { Count: > 0 })))
        {
            End(agent, isSuccess);
        }
    }

    private static void End(Comp_BevAgent agent, bool isSuccess)
    {
        if (agent.interrupted || !isSuccess)
        {
            DestroyCreated(agent);
        }
        agent.onEnd?.Invoke(agent, isSuccess);
        agent.status = E_BevAgentStatus.CLOSED;
    }

    /// <summary>Removes the entities that a behaviour has created.</summary>
    private static void DestroyCreated(Comp_BevAgent agent)
    {
        if (InternalProcessSys.GetEntityDic(agent.flow) is { Count: > 0 } created)
        {
            var destroyed = BattleScheduler.NewEventEntityWith<CompEvent_DestroyEntity>().structs;
            destroyed.AddRange(created.Values.Select(static markId => new Struct_DestroyEntity { markID = markId }));
            created.Clear();
        }
    }

    /// <summary>Stores what a node has found or created, for the nodes after it. Destroyed entities are no longer stored.</summary>
    private static void OnInternalFinished(Comp_BevAgent agent, E_NodeType kind, object? result)
    {
        switch (kind, result)
        {
            case (E_NodeType.Create, Entity entity) when entity.Get<Comp_Entity>() is { } identity:
                InternalProcessSys.AddNewEntity(agent.flow, identity.Name, identity.MarkID);
                if (agent.interrupted || agent.status == E_BevAgentStatus.CLOSED) // the behaviour doesn't need the entity any more
                {
                    BattleScheduler.NewEventEntityWith<CompEvent_DestroyEntity>().structs.Add(new Struct_DestroyEntity { markID = identity.MarkID });
                }
                break;
            case (E_NodeType.Destroy, string name):
                InternalProcessSys.RemoveDestroyedEntity(agent.flow, name);
                break;
            case (E_NodeType.AnimRandom, float drawn):
                agent.flow!["Random"] = drawn;
                break;
            case (E_NodeType.RayCastPos, (string name, Vector3 point)):
                agent.flow![name] = point;
                break;
        }
    }
}

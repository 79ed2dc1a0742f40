using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle.Components;

/// <summary>A behaviour that is being played: a graph of nodes that shows a skill, a buff or a death. See <see cref="Behaviours.Sys_BevAgent"/>.</summary>
public sealed class Comp_BevAgent : IAutoReset, IReference
{
    /// <summary>A new id for each behaviour that is started; 0 for none. Agents are reused: if the id has changed, the agent plays another behaviour.</summary>
    public int agentID;

    /// <summary>The behaviour from the table. If it is null, the agent ends at once, without success.</summary>
    public BevChain? bevChain;
    public E_BevAgentStatus status;

    /// <summary>Values that the behaviour's nodes share, by name.</summary>
    public Dictionary<string, object?>? flow;
    /// <summary>Whether the behaviour has been interrupted.</summary>
    public bool interrupted;
    /// <summary>Whether the code that has started the behaviour allows interrupts. Skills can only be interrupted until they hit.</summary>
    public bool preAtkInterruptable = true;
    /// <summary>Whether the table allows the behaviour to be interrupted.</summary>
    public bool configureInterruptable = true;

    /// <summary>Called when the behaviour has ended. The second argument is whether it has succeeded.</summary>
    public Action<Comp_BevAgent, bool>? onEnd;
    /// <summary>The behaviour's sequences of nodes, by number, including those that have ended.</summary>
    public readonly Dictionary<short, Route> Routes = [];

    public bool allowInterrupted => !interrupted && preAtkInterruptable && configureInterruptable;

    public void Reset()
    {
        foreach (var route in Routes.Values)
        {
            ReferencePool.Release(route);
        }
        Routes.Clear();
        agentID = 0;
        status = E_BevAgentStatus.BEGIN;
        flow = null;
        onEnd = null;
        bevChain = null;
        interrupted = false;
        preAtkInterruptable = true;
        configureInterruptable = true;
    }

    public void Clear() => Reset();

    /// <summary>A sequence of nodes, such as the main one or the one after an interrupt.</summary>
    public sealed class Route : IReference
    {
        /// <summary>Number of nodes that are running. A node can start several others at once.</summary>
        public int executing;

        public void Clear() => executing = 0;
    }
}

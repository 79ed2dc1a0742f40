using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle.Components;

/// <summary>A behaviour that is being played.</summary>
public sealed class Comp_BevAgent : IAutoReset, IReference
{
    public int agentID;
    public BevChain? bevChain;
    public E_BevAgentStatus status;

    /// <summary>What the behaviour's nodes tell each other, by name.</summary>
    public Dictionary<string, object?>? flow;
    public bool interrupted;
    public bool preAtkInterruptable = true;
    public bool configureInterruptable = true;

    /// <summary>Called at its end; false when it was broken off.</summary>
    public Action<Comp_BevAgent, bool>? onEnd;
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

    /// <summary>One of the ways that a behaviour goes at the same time.</summary>
    public sealed class Route : IReference
    {
        /// <summary>How many of its nodes are at work.</summary>
        public int executing;

        public void Clear() => executing = 0;
    }
}

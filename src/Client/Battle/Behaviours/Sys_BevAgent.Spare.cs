using Vantor.Battle.Components;

namespace Vantor.Battle.Behaviours;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class Sys_BevAgent
{
    /// <summary>Plays the nodes that a behaviour has for every tick. Battles don't play these nodes by themselves.</summary>
    public void Tick(Comp_BevAgent agent)
    {
        if (agent.Routes.ContainsKey(_tickRoute)) // a route is a sequence of nodes; only some behaviours have one for ticks
        {
            Execute(agent, agent.bevChain!.bev.TickIDs, _tickRoute);
        }
    }
}

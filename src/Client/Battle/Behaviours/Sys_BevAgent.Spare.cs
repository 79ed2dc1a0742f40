using Vantor.Battle.Components;

namespace Vantor.Battle.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Sys_BevAgent
{
    /// <summary>Plays those nodes of a behaviour once that are meant for every tick. Nothing else plays them.</summary>
    public void Tick(Comp_BevAgent agent)
    {
        if (agent.Routes.ContainsKey(_tickRoute))
        {
            Execute(agent, agent.bevChain!.bev.TickIDs, _tickRoute);
        }
    }
}

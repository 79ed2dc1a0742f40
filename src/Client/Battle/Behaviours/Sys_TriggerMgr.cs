using Vantor.Battle.Components;

namespace Vantor.Battle.Behaviours;

/// <summary>Starts the actions that begin in the current logic frame. An action that begins in a certain frame is called a trigger.</summary>
public sealed class Sys_TriggerMgr : ISystem
{
    [Injected] private readonly EntityFilter<Comp_TriggerMgr>? actionMgrFilter = null;
    private readonly ActionFactory _factory = new();

    public void Run()
    {
        var frame = BattleScheduler.singleton.ActionFps;
        foreach (var (_, schedule) in actionMgrFilter!)
        {
            if (schedule.GetTriggerData(frame) is { } triggers)
            {
                _factory.ProcessAction(triggers);
                schedule.RemoveTriggerData(frame);
            }
        }
    }
}

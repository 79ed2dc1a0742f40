using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Components;

/// <summary>Actions that will be shown later, by the logic frame in which they begin.</summary>
public sealed partial class Comp_TriggerMgr
{
    /// <summary>The actions to begin, by logic frame.</summary>
    private readonly Dictionary<int, List<BaseTriggerData>> triggerDatas = [];

    /// <summary>Returns the actions for a logic frame; null if there are none.</summary>
    public List<BaseTriggerData>? GetTriggerData(int fps) => triggerDatas.GetValueOrDefault(fps);

    /// <param name="fps">The logic frame in which the action begins.</param>
    public void AddTriggerData(int fps, BaseTriggerData trigger)
    {
        if (!triggerDatas.TryGetValue(fps, out var triggers))
        {
            triggerDatas.Add(fps, triggers = []);
        }
        triggers.Add(trigger);
    }

    /// <summary>Removes all actions of a logic frame.</summary>
    public void RemoveTriggerData(int fps) => triggerDatas.Remove(fps);

    public void Reset() => triggerDatas.Clear();
}

using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Components;

/// <summary>What waits to be shown, by the logic frame in which it begins.</summary>
public sealed partial class Comp_TriggerMgr
{
    private readonly Dictionary<int, List<BaseTriggerData>> triggerDatas = [];

    /// <summary>In the order in which they were added; null for none.</summary>
    public List<BaseTriggerData>? GetTriggerData(int fps) => triggerDatas.GetValueOrDefault(fps);

    public void AddTriggerData(int fps, BaseTriggerData trigger)
    {
        if (!triggerDatas.TryGetValue(fps, out var triggers))
        {
            triggerDatas.Add(fps, triggers = []);
        }
        triggers.Add(trigger);
    }

    public void RemoveTriggerData(int fps) => triggerDatas.Remove(fps);

    public void Reset() => triggerDatas.Clear();
}

namespace Vantor.Battle.Components;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class Comp_TriggerMgr
{
    /// <summary>Whether any actions of the battle's presentation begin in the logic frame <paramref name="fps"/>.</summary>
    public bool ContainsTriggerData(int fps) => triggerDatas.ContainsKey(fps);
}

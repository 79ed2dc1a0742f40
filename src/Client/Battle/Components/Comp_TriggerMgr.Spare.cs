namespace Vantor.Battle.Components;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Comp_TriggerMgr
{
    public bool ContainsTriggerData(int fps) => triggerDatas.ContainsKey(fps);
}

using Vantor.Battle;
using Vantor.Battle.Components.Events;

namespace Vantor.DevTools.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BevViewer
{
    public void DestroyEntity(int markId, int bFps, int eFps) =>
        BattleScheduler.AddTriggerAction(new TriggerData_DestroyEntity(markId, bFps, eFps, new() { markID = markId }));
}

using Vantor.Data.Scheme.Info.BattleEvent;

namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BattleEventMgr
{
    /// <summary>Returns what triggers an event, or null.</summary>
    public TriggerEvent? GetBattleEvent(int dungeonId, int eventID) => GetBattleEvent(dungeonId)?.TriggerEvents.GetValueOrDefault(eventID);
}

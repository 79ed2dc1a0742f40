using Vantor.Data.Scheme.Info.BattleEvent;

namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BattleEventMgr
{
    /// <summary>Returns the conditions under which a scripted event of a dungeon's battle occurs, such as the death of a unit.</summary>
    /// <param name="eventID">Id of the event within the dungeon.</param>
    public TriggerEvent? GetBattleEvent(int dungeonId, int eventID) => GetBattleEvent(dungeonId)?.TriggerEvents.GetValueOrDefault(eventID);
}

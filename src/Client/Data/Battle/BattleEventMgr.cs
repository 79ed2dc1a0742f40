using System.Diagnostics.CodeAnalysis;
using Vantor.Data.Scheme.Info.BattleEvent;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>What happens in the battle of a dungeon by script.</summary>
public sealed partial class BattleEventMgr
{
    public BattleEventFile aBattleEventFile = new();

    public bool ContainsBattleEvent(int dungeonID, [NotNullWhen(true)] out BattleEvent? battleEvent) =>
        aBattleEventFile.BattleEvents.TryGetValue(dungeonID, out battleEvent);

    public BattleEvent? GetBattleEvent(int dungeonId) => aBattleEventFile.BattleEvents.GetValueOrDefault(dungeonId);

    /// <summary>What an event shows or plays.</summary>
    public EventBev? GetBattleEventBev(int dungeonId, int eventID) => GetBattleEvent(dungeonId)?.EventBevs.GetValueOrDefault(eventID);
}

using System.Diagnostics.CodeAnalysis;
using Vantor.Data.Scheme.Info.BattleEvent;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the scripted events in the battles of dungeons.</summary>
public sealed partial class BattleEventMgr
{
    /// <summary>The events of all dungeons. Empty until the game has loaded them.</summary>
    public BattleEventFile aBattleEventFile = new();

    /// <summary>Whether a dungeon has scripted events.</summary>
    /// <param name="battleEvent">All scripted events of the dungeon; null if it has none.</param>
    public bool ContainsBattleEvent(int dungeonID, [NotNullWhen(true)] out BattleEvent? battleEvent) =>
        aBattleEventFile.BattleEvents.TryGetValue(dungeonID, out battleEvent);

    /// <summary>Returns all scripted events of a dungeon, or null.</summary>
    public BattleEvent? GetBattleEvent(int dungeonId) => aBattleEventFile.BattleEvents.GetValueOrDefault(dungeonId);

    /// <summary>Returns what an event shows or plays, or null.</summary>
    public EventBev? GetBattleEventBev(int dungeonId, int eventID) => GetBattleEvent(dungeonId)?.EventBevs.GetValueOrDefault(eventID);
}

namespace Vantor.BattleEngine;

/// <summary>The state of a player's island in the battle.</summary>
internal enum IslandState
{
    /// <summary>The island waits at its side of the field.</summary>
    Waiting,
    /// <summary>The island flies towards the others.</summary>
    Arriving,
    /// <summary>The island is in its place on the field.</summary>
    Fighting,
    /// <summary>The island is destroyed, for example because the player has left.</summary>
    Destroyed,
}

namespace Vantor.BattleEngine;

/// <summary>How far a player has come.</summary>
internal enum Presence
{
    /// <summary>His home waits at its side of the field.</summary>
    Waiting,
    /// <summary>It is on its way to the others.</summary>
    Arriving,
    Fighting,
    /// <summary>His core has fallen, or he has left.</summary>
    Gone,
}

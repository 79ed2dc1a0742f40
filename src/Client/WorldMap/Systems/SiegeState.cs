namespace Vantor.Sys.WorldMap;

/// <summary>The state of the siege, an event in which monsters attack the NPCs of the main map.</summary>
public enum SiegeState
{
    /// <summary>There is no siege, and none is expected.</summary>
    None = 0,

    /// <summary>The time of the next siege is known.</summary>
    Ready = 1,
    Opened = 2,
    Ended = 3,
}

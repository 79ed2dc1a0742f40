namespace Vantor.Sys.WorldMap;

/// <summary>The state of the siege, an event in which monsters attack the NPCs of the main map.</summary>
public enum SiegeState
{
    /// <summary>Since the login, there has been no siege, and none was announced.</summary>
    None = 0,

    /// <summary>The server has announced the next siege.</summary>
    Ready = 1,
    Opened = 2,
    Ended = 3,
}

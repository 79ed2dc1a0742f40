namespace Vantor.Sys.WorldMap;

/// <summary>The state of the monster siege, an event in which monsters attack NPCs on the world map.</summary>
public enum SiegeState
{
    /// <summary>Since the login, there has been no siege, and none was announced.</summary>
    None = 0,

    /// <summary>The server has announced the next siege.</summary>
    Ready = 1,
    Opened = 2,
    Ended = 3,
}

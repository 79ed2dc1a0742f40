namespace Vantor.Sys.WorldMap;

/// <summary>The state of the monsters' siege.</summary>
public enum SiegeState
{
    None = 0,
    Ready = 1,
    Opened = 2,
    Ended = 3,
}

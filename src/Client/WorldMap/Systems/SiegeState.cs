namespace Vantor.Sys.WorldMap;

/// <summary>Whether monsters besiege the world.</summary>
public enum SiegeState
{
    None = 0,
    Ready = 1,
    Opened = 2,
    Ended = 3,
}

namespace Vantor.SDK;

/// <summary>Where an app configuration comes from, as its header says. The game doesn't use it.</summary>
public enum VantorAppSource
{
    Remote,
    Local,
    /// <summary>Its meaning isn't known.</summary>
    Rescue,
}

namespace Vantor.SDK;

/// <summary>Where an app configuration comes from, as the publisher states in its header. The game doesn't use this.</summary>
public enum VantorAppSource
{
    Remote,
    Local,
    /// <summary>The publisher's name for a third source. What distinguishes it from the others is unknown.</summary>
    Rescue,
}

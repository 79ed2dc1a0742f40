namespace Vantor.SDK;

/// <summary>Where the publisher's server has found an app configuration, as the configuration's header says. The game doesn't use this.</summary>
public enum VantorAppSource
{
    Remote,
    Local,
    /// <summary>The publisher's name for a third source. What distinguishes it from the others is unknown.</summary>
    Rescue,
}

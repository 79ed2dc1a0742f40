namespace Vantor.SDK;

/// <summary>Where an app configuration comes from, as the publisher states in its header. The game itself doesn't use this.</summary>
public enum VantorAppSource
{
    Remote,
    Local,
    Rescue,
}

namespace Vantor.SDK;

/// <summary>The publisher's name for the source of an app configuration, from its header. The game doesn't use it.</summary>
public enum VantorAppSource
{
    Remote,
    Local,
    Rescue,
}

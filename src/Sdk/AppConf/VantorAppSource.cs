namespace Vantor.SDK;

/// <summary>Where an app configuration was written.</summary>
public enum VantorAppSource
{
    Remote,
    Local,
    Rescue,
}

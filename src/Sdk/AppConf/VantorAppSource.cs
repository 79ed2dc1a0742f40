namespace Vantor.SDK;

/// <summary>Where an app configuration comes from, according to the header X-Vantor of the server's answer.</summary>
public enum VantorAppSource
{
    Remote,
    Local,
    /// <summary>Its meaning isn't known.</summary>
    Rescue,
}

namespace Vantor.SDK;

/// <summary>The source of an app configuration, as stated in its header.</summary>
public enum VantorAppSource
{
    Remote,
    Local,
    Rescue,
}

namespace Vantor.SDK;

/// <summary>Where the player signs in with a passport account.</summary>
public enum VantorAccountLoginBehavior
{
    /// <summary>In the app of the publisher.</summary>
    Native,

    /// <summary>On a web page.</summary>
    Browser,
}

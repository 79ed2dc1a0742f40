namespace Vantor.SDK;

/// <summary>Where the player signs in with an account of the publisher.</summary>
public enum VantorAccountLoginBehavior
{
    /// <summary>In the app of the publisher.</summary>
    Native,

    /// <summary>On the phone's web page or, without one, in the game.</summary>
    Browser,
}

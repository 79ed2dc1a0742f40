namespace Vantor.SDK;

/// <summary>Where the player signs in with an account of the publisher.</summary>
public enum VantorAccountLoginBehavior
{
    /// <summary>In the app of the publisher.</summary>
    Native,

    /// <summary>On a web page that the phone opens. Devices that can't do this show a screen of the game.</summary>
    Browser,
}

namespace Vantor.SDK;

/// <summary>Whether and how the game asks the player for a rating.</summary>
public enum VantorAppRatingMode
{
    Disable = 0,

    /// <summary>The game asks first whether the player likes it.</summary>
    Standard = 1,

    /// <summary>The game only asks whether the player wants to open the app store.</summary>
    Minimized = 2,
}

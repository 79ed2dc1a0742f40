namespace Vantor.SDK;

/// <summary>How the player is asked for his opinion.</summary>
public enum VantorAppRatingMode
{
    Disable,
    Standard,

    /// <summary>He is only shown the way to the store.</summary>
    Minimized,
}

namespace Vantor.SDK;

public enum VantorAppRatingMode
{
    Disable = 0,

    /// <summary>The game asks first whether the player likes it.</summary>
    Standard = 1,

    /// <summary>The player is led to the store at once, if he wants to go.</summary>
    Minimized = 2,
}

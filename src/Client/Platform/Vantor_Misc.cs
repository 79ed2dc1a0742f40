namespace Vantor.Sys;

/// <summary>The app configuration's section with all other settings.</summary>
public sealed class Vantor_Misc
{
    /// <summary>How players are asked for a rating of the game. Only the account SDK uses this value.</summary>
    public int rating;
}

namespace Vantor.Sys;

/// <summary>The section "Misc" of the app configuration, for settings without a section of their own.</summary>
public sealed class Vantor_Misc
{
    /// <summary>How players are asked for a rating of the game, a <see cref="SDK.VantorAppRatingMode"/>. Only the account SDK uses this value.</summary>
    public int rating;
}

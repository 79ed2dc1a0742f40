namespace Vantor.Sys;

public sealed class Vantor_Misc
{
    /// <summary>How players are asked for a rating of the game. Only the account SDK uses this value.</summary>
    public int rating;
}

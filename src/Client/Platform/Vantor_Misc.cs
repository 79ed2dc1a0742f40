namespace Vantor.Sys;

public sealed class Vantor_Misc
{
    /// <summary>How players are asked for their opinion. The account SDK goes by it.</summary>
    public int rating;
}

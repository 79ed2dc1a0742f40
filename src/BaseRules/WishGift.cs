namespace Vantor.Data.Scheme.Info;

/// <summary>The rule for how much a guild member gives to the wish of another member.</summary>
public static class WishGift
{
    /// <summary>Returns how much one member gives: a third of the wish, rounded up, or the rest if that is less.</summary>
    /// <param name="needed">Number of hero fragments or building cards that the wish asks for.</param>
    /// <param name="received">Number of fragments or cards that it has already received.</param>
    public static int For(uint needed, uint received) => (int)Math.Min((needed + 2) / 3, needed - received);
}

namespace Vantor.Data.Scheme.Info;

/// <summary>How much a member gives to the wish of another.</summary>
public static class WishGift
{
    /// <summary>A few givers together fulfil a wish.</summary>
    /// <param name="needed">What the wish asks for in all.</param>
    public static int For(uint needed, uint received) => (int)Math.Min((needed + 2) / 3, needed - received);
}

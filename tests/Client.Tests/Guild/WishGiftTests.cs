namespace Vantor.Tests.Guild;

/// <summary>Tests how much a guild member gives to the wish of another member.</summary>
public sealed class WishGiftTests
{
    [Theory]
    [InlineData(5, 0, 2)] // a third, rounded up
    [InlineData(5, 4, 1)] // only what is still missing
    public void Gift_is_a_third_of_the_wish_or_the_rest(uint needed, uint received, int gift) => Assert.Equal(gift, WishGift.For(needed, received));
}

using Vantor.Net.Msg;

namespace Vantor.Data.Scheme.Info;

/// <summary>Prices in gems, and what gems buy. The client shows them, and the servers take them.</summary>
public static class Prices
{
    /// <summary>Value of <see cref="Mall_ResInfo.ResPre"/> for packs that fill the storage.</summary>
    public const int FillStorage = -1;

    /// <summary>Value of <see cref="Mall_ResInfo.ResPre"/> for the whole capacity of the storage; half the capacity is 5,000.</summary>
    public const int WholeStorage = 10_000;

    /// <summary>Returns how much of a resource one gem buys; 0 for resources that gems can't buy.</summary>
    public static int GemRate(ResourceType type) => type switch
    {
        ResourceType.RT_Gold => GlobalInfo.GoldExchangeRate,
        ResourceType.RT_Crystal => GlobalInfo.PebbleExchangeRate,
        ResourceType.RT_GreenStone => GlobalInfo.StoneGreenExchangeRate,
        _ => 0,
    };

    /// <summary>Returns the price for an amount of a resource; 0 for resources that gems can't buy.</summary>
    public static int GemsFor(ResourceType type, long amount) => GemRate(type) is var rate and not 0 ? (int)MathF.Ceiling(amount / (float)rate) : 0;

    /// <summary>Returns how much of a resource a pack of the mall brings: a share of the storage's capacity, or as much as fits in.</summary>
    /// <param name="room">How much the storage can still take.</param>
    public static long AmountIn(Mall_ResInfo pack, long capacity, long room) =>
        pack.ResPre == FillStorage ? room : (long)MathF.Ceiling(pack.ResPre / (float)WholeStorage * capacity);

    /// <summary>Returns the price for opening a reward box at once.</summary>
    /// <param name="seconds">Seconds that the box still needs to open by itself.</param>
    public static int OpenBox(long seconds) => (int)MathF.Ceiling(seconds / (float)GlobalInfo.PlunderArenaGemTime);

    /// <summary>Returns the price for using a slot of the resonance crystal at once, after a hero has left it.</summary>
    /// <param name="price">Price for every three minutes of the wait, the ResPrice of the table.</param>
    /// <param name="seconds">Seconds until the slot can be used; 0 or less if the wait is over.</param>
    public static int EndResonanceWait(int price, long seconds) => price * (int)Math.Ceiling(Math.Max(0, seconds) / 180.0);

    /// <summary>Returns the price of something that becomes dearer with each purchase of the day: quick rewards and new orders.</summary>
    /// <param name="first">Price of the day's first purchase.</param>
    /// <param name="rise">By how much each purchase raises the price.</param>
    public static int Next(int first, int rise, int paidToday) => first + (rise * paidToday);
}

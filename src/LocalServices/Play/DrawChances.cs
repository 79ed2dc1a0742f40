namespace Vantor.LocalServices;

/// <summary>What a draw can bring, from draws.json. The help of the draw screen tells the players the same numbers.</summary>
public sealed class DrawChances
{
    private const double _percent = 100;

    public static DrawChances Known { get; } = PlayerStore.Read<DrawChances>("draws.json");

    /// <summary>Of each hero, by his quality, in percent.</summary>
    public Dictionary<int, double> Heroes { get; set; } = [];

    /// <summary>Heroes of the chosen race come so many times as often.</summary>
    public double RaceFactor { get; set; }

    /// <summary>Among so many draws in a row there is a hero.</summary>
    public int DrawsToAHero { get; set; }

    /// <summary>When it is no hero: one of these, all equally likely.</summary>
    public DrawnItem[] Others { get; set; } = [];

    /// <summary>The first pool has no race, and the others follow the races.</summary>
    public static int RaceOf(RaceGiftInfo gift) => gift.GiftId - 1;

    /// <param name="lot">From 0 to 1: every number stands for one result.</param>
    /// <param name="isSure">It is a hero; only who he is depends on the lot.</param>
    /// <returns>Null if it isn't a hero.</returns>
    public HeroBaseInfo? HeroAt(double lot, IReadOnlyCollection<HeroBaseInfo> heroes, int race, bool isSure = false)
    {
        var rest = lot * (isSure ? heroes.Sum(ChanceOf) : _percent);
        return heroes.FirstOrDefault(hero => (rest -= ChanceOf(hero)) < 0);

        double ChanceOf(HeroBaseInfo hero) => Heroes.GetValueOrDefault(hero.Quality) * (hero.Race == race ? RaceFactor : 1);
    }

    public sealed record DrawnItem(int Item, int Count);
}

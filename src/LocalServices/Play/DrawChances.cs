namespace Vantor.LocalServices;

/// <summary>The chances in a draw, from draws.json. The help of the draw screen shows the same numbers.</summary>
public sealed class DrawChances
{
    private const double _percent = 100;

    public static DrawChances Shared { get; } = PlayerStore.ReadEmbedded<DrawChances>("draws.json");

    /// <summary>Chance of each single hero in percent, by the hero's quality.</summary>
    public Dictionary<int, double> Heroes { get; set; } = [];

    /// <summary>Factor by which heroes of the chosen race are more likely.</summary>
    public double RaceFactor { get; set; }

    /// <summary>Of this many draws in a row, at least one brings a hero.</summary>
    public int MaxDrawsUntilHero { get; set; }

    /// <summary>Items for draws that bring no hero, all equally likely.</summary>
    public DrawnItem[] Others { get; set; } = [];

    /// <summary>Returns the race whose heroes are more likely in a kind of draws; 0 for none.</summary>
    public static int RaceOf(RaceGiftInfo kind) => kind.GiftId - 1;

    /// <summary>Returns the hero whom a draw brings, or null if it brings an item.</summary>
    /// <param name="random">Random number from 0 to 1, which decides what the draw brings.</param>
    /// <param name="race">The race whose heroes are more likely; 0 for none.</param>
    /// <param name="mustBringHero">Whether the draw brings a hero for certain. The random number then only decides which one.</param>
    public HeroBaseInfo? ChooseHero(double random, IReadOnlyCollection<HeroBaseInfo> heroes, int race, bool mustBringHero = false)
    {
        // The chances of the heroes lie side by side on a scale. The random number points to one of the heroes, or to the rest of the scale: an item.
        var rest = random * (mustBringHero ? heroes.Sum(ChanceOf) : _percent);
        return heroes.FirstOrDefault(hero => (rest -= ChanceOf(hero)) < 0);

        double ChanceOf(HeroBaseInfo hero) => Heroes.GetValueOrDefault(hero.Quality) * (hero.Race == race ? RaceFactor : 1);
    }

    public sealed record DrawnItem(int Item, int Count);
}

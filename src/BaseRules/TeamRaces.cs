using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Hero;

/// <summary>The bonuses that a team gets for the races of its heroes.</summary>
public sealed class TeamRaces
{
    /// <summary>The bonus for heroes of the same race. Its level depends on the two most frequent races.</summary>
    public const byte SameRaceBonus = 1;
    /// <summary>The bonus that depends on the number of heroes of the shadow race.</summary>
    public const byte ShadowBonus = 2;

    /// <summary>The star race, whose heroes also count as heroes of the most frequent other race.</summary>
    public const int StarRace = 5;

    private const int _shadowRace = 6;
    private const int _noLevel = -1;

    // In the names of this class, "Bind" stands for races and their numbers of heroes, "Relationship" for a bonus, and "RelationId" for its level.

    /// <summary>Number of heroes of each race, in the order in which the races were given.</summary>
    private readonly OrderedDictionary<int, int> HeroBindList = [];

    /// <summary>The level of each bonus; -1 if the team has too few heroes for level 1.</summary>
    private readonly Dictionary<int, int> RelationIdList = [];

    /// <summary>Number of heroes that count for each of the two races in <see cref="BindRace"/>. The first number includes the star race.</summary>
    private (int Main, int Second) BindInfo;

    /// <param name="races">The races of the team's heroes. Among equally frequent races, the first one in this order leads.</param>
    /// <param name="find">Returns the row of a bonus in the design table.</param>
    public TeamRaces(IEnumerable<int> races, Func<byte, RaceRelationshipInfo?> find)
    {
        CreateHeroBindList(races); // counts the heroes of each race
        CreateRelationInfo(); // finds the two most frequent races
        CreateRelationId(find); // finds the level of each bonus
    }

    /// <summary>The most frequent race, and the second most frequent one; 0 if there is none.</summary>
    public (int Main, int Second) BindRace { get; private set; }

    /// <summary>
    /// Number of heroes of each race in <see cref="BindRace"/> that the team needs for its <see cref="SameRaceBonus"/>; 0 without a bonus.
    /// </summary>
    public (int Main, int Second) BindRace2 { get; private set; }

    /// <summary>Returns the number of heroes of a race.</summary>
    public int GetBindCount(int race) => HeroBindList.GetValueOrDefault(race);

    /// <summary>Returns the level of a bonus, from 1; 0 or -1 if the team doesn't have the bonus.</summary>
    /// <param name="type"><see cref="SameRaceBonus"/> or <see cref="ShadowBonus"/>.</param>
    public int GetRelationId(int type) => RelationIdList.GetValueOrDefault(type);

    private void CreateHeroBindList(IEnumerable<int> races)
    {
        foreach (var race in races)
        {
            HeroBindList[race] = GetBindCount(race) + 1;
        }
    }

    private void CreateRelationInfo()
    {
        var starRaceCount = GetBindCount(StarRace);
        var (mainCount, secondCount) = (0, 0); // mainCount includes starRaceCount
        foreach (var (race, count) in HeroBindList)
        {
            var ownCount = race == StarRace ? 0 : count; // without starRaceCount
            if (ownCount + starRaceCount > mainCount)
            {
                if (mainCount - starRaceCount > secondCount)
                {
                    // The former main race becomes the second race.
                    secondCount = mainCount - starRaceCount;
                    BindRace = (BindRace.Main, BindRace.Main);
                }
                mainCount = ownCount + starRaceCount;
                BindRace = (race, BindRace.Second);
            }
            else if (ownCount > secondCount)
            {
                secondCount = ownCount;
                BindRace = (BindRace.Main, race);
            }
        }
        BindInfo = (mainCount, secondCount);
    }

    private void CreateRelationId(Func<byte, RaceRelationshipInfo?> find)
    {
        var (mainCount, secondCount) = BindInfo;
        if (mainCount > 0)
        {
            var reached = SetLevel(find(SameRaceBonus), row => row.RaceNum1 <= mainCount && row.RaceNum2 <= secondCount);
            BindRace2 = (reached?.RaceNum1 ?? 0, reached?.RaceNum2 ?? 0);
        }
        if (GetBindCount(_shadowRace) > 0)
        {
            SetLevel(find(ShadowBonus), row => row.RaceNum1 <= GetBindCount(_shadowRace));
        }
    }

    /// <summary>Stores the highest level of a bonus that the team reaches. Returns the row of this level; null if the team reaches none.</summary>
    private RaceRelationshipLevelInfo? SetLevel(RaceRelationshipInfo? bonus, Predicate<RaceRelationshipLevelInfo> isReached)
    {
        var reached = bonus?.LevelList.FindLast(isReached);
        if (bonus != null)
        {
            RelationIdList[bonus.Type] = reached?.Level ?? _noLevel;
        }
        return reached;
    }
}

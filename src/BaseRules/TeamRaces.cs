using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Hero;

/// <summary>
/// What a team of heroes gains from their races. One relationship rests on the two races that are most frequent, where heroes of
/// the stars count for the first; the other on the number of shadows.
/// </summary>
public sealed class TeamRaces
{
    // The types of relationship.
    public const byte Frequent = 1;
    public const byte Shadow = 2;

    /// <summary>The race whose heroes help each other race.</summary>
    public const int Stars = 5;

    private const int _shadows = 6;
    private const int _none = -1;

    /// <summary>How many heroes there are of each race, in the order in which the races came.</summary>
    private readonly OrderedDictionary<int, int> HeroBindList = [];

    /// <summary>The level that each type has reached.</summary>
    private readonly Dictionary<int, int> RelationIdList = [];

    /// <summary>How many heroes count for the leading race, and for the one after it.</summary>
    private (int Main, int Second) BindInfo;

    /// <param name="races">Of the team's heroes. Among equally frequent races the one that comes first leads.</param>
    /// <param name="find">The table's row for a type of relationship.</param>
    public TeamRaces(IEnumerable<int> races, Func<byte, RaceRelationshipInfo?> find)
    {
        CreateHeroBindList(races);
        CreateRelationInfo();
        CreateRelationId(find);
    }

    /// <summary>The most frequent race, and the one after it.</summary>
    public (int Main, int Second) BindRace { get; private set; }

    /// <summary>How many of either the level wants that the team has reached.</summary>
    public (int Main, int Second) BindRace2 { get; private set; }

    public int GetBindCount(int race) => HeroBindList.GetValueOrDefault(race);

    /// <summary>The level that a relationship has reached: -1 for none, 0 if the team has nobody for it.</summary>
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
        var stars = GetBindCount(Stars);
        foreach (var (race, count) in HeroBindList)
        {
            var own = race == Stars ? 0 : count;
            if (own + stars > BindInfo.Main)
            {
                if (BindInfo.Main - stars > BindInfo.Second)
                {
                    BindInfo.Second = BindInfo.Main - stars;
                    BindRace = (BindRace.Main, BindRace.Main);
                }
                BindInfo.Main = own + stars;
                BindRace = (race, BindRace.Second);
            }
            else if (own > BindInfo.Second)
            {
                BindInfo.Second = own;
                BindRace = (BindRace.Main, race);
            }
        }
    }

    private void CreateRelationId(Func<byte, RaceRelationshipInfo?> find)
    {
        if (BindInfo.Main > 0)
        {
            var reached = SetLevel(find(Frequent), row => row.RaceNum1 <= BindInfo.Main && row.RaceNum2 <= BindInfo.Second);
            BindRace2 = (reached?.RaceNum1 ?? 0, reached?.RaceNum2 ?? 0);
        }
        if (GetBindCount(_shadows) > 0)
        {
            SetLevel(find(Shadow), row => row.RaceNum1 <= GetBindCount(_shadows));
        }
    }

    private RaceRelationshipLevelInfo? SetLevel(RaceRelationshipInfo? relationship, Predicate<RaceRelationshipLevelInfo> isReached)
    {
        var reached = relationship?.LevelList.FindLast(isReached);
        if (relationship != null)
        {
            RelationIdList[relationship.Type] = reached?.Level ?? _none;
        }
        return reached;
    }
}

using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Hero;

/// <summary>
/// What a team of heroes gains from their races. One relationship rests on the two races that are most frequent, where heroes of
/// the stars count for the first; the other on the number of shadows.
/// </summary>
public class TeamRaces
{
    // The types of relationship.
    public const byte Frequent = 1;
    public const byte Shadow = 2;

    /// <summary>The race whose heroes help each other race.</summary>
    public const int Stars = 5;

    private const int _shadows = 6;
    private const int _none = -1;

    private readonly Dictionary<int, int> _counts = [];
    private readonly Dictionary<int, int> _levels = [];
    private int _leading;
    private int _second;

    /// <param name="races">Of the team's heroes. Among equally frequent races the one that comes first leads.</param>
    /// <param name="find">The table's row for a type of relationship.</param>
    public TeamRaces(IEnumerable<int> races, Func<byte, RaceRelationshipInfo?> find)
    {
        var order = new List<int>();
        foreach (var race in races)
        {
            if (_counts.TryAdd(race, 0))
            {
                order.Add(race);
            }
            _counts[race]++;
        }
        FindLeaders(order);
        if (_leading > 0)
        {
            var reached = SetLevel(find(Frequent), row => row.RaceNum1 <= _leading && row.RaceNum2 <= _second);
            BindRace2 = (reached?.RaceNum1 ?? 0, reached?.RaceNum2 ?? 0);
        }
        if (GetBindCount(_shadows) > 0)
        {
            SetLevel(find(Shadow), row => row.RaceNum1 <= GetBindCount(_shadows));
        }
    }

    /// <summary>The most frequent race, and the one after it.</summary>
    public (int Main, int Second) BindRace { get; private set; }

    /// <summary>How many of either the level wants that the team has reached.</summary>
    public (int Main, int Second) BindRace2 { get; }

    public int GetBindCount(int race) => _counts.GetValueOrDefault(race);

    /// <summary>The level that a relationship has reached: -1 for none, 0 if the team has nobody for it.</summary>
    public int GetRelationId(int type) => _levels.GetValueOrDefault(type);

    private void FindLeaders(List<int> races)
    {
        var stars = GetBindCount(Stars);
        foreach (var race in races)
        {
            var own = race == Stars ? 0 : GetBindCount(race);
            if (own + stars > _leading)
            {
                if (_leading - stars > _second)
                {
                    _second = _leading - stars;
                    BindRace = (BindRace.Main, BindRace.Main);
                }
                _leading = own + stars;
                BindRace = (race, BindRace.Second);
            }
            else if (own > _second)
            {
                _second = own;
                BindRace = (BindRace.Main, race);
            }
        }
    }

    private RaceRelationshipLevelInfo? SetLevel(RaceRelationshipInfo? relationship, Predicate<RaceRelationshipLevelInfo> isReached)
    {
        var reached = relationship?.LevelList.FindLast(isReached);
        if (relationship != null)
        {
            _levels[relationship.Type] = reached?.Level ?? _none;
        }
        return reached;
    }
}

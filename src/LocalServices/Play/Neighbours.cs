namespace Vantor.LocalServices;

/// <summary>The other players of this small world. They grow when those who play here would leave them behind.</summary>
internal sealed class Neighbours
{
    /// <summary>Of every day.</summary>
    public const long SecondsAway = 8 * ServerClock.SecondsAnHour;

    private readonly List<PlayerState> _players = Read();

    public IEnumerable<PlayerState> All => _players;

    public bool Knows(string name) => _players.Exists(player => player.Role.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public PlayerState? Find(ulong user) => _players.Find(player => player.Role.UserId == user);

    /// <summary>Each leaves three hours before the next, so that most are there at any time. 0 while he is there.</summary>
    public static long SecondsUntilBack(ulong user, long now)
    {
        const long apart = 3 * ServerClock.SecondsAnHour;
        return Math.Max(0, SecondsAway - ((now + ((long)(user % 8) * apart)) % ServerClock.SecondsADay));
    }

    /// <summary>
    /// The first keeps a little ahead of the player, the others follow one behind the other, in level and in power, and all have what others
    /// of their level have: some are always about as strong as the player. Everybody sees them alike: players who are there together share
    /// them, in turn.
    /// </summary>
    /// <param name="players">All who are there. What others have made of the neighbours before is forgotten.</param>
    public void GrowWith(IEnumerable<PlayerState> players, DesignTables tables)
    {
        const int ahead = 3;
        const double stronger = 1.1;
        const double apart = 0.05;
        BeginAnew(tables);
        var strongest = players.OrderByDescending(static player => player.Role.Level).ToArray();
        var last = tables.Get<AccountInfoList>()._List.Keys.Max();
        foreach (var (place, neighbour) in _players.OrderByDescending(static other => other.Role.Level).ToArray().Index())
        {
            var player = strongest[place % strongest.Length];
            var level = Math.Max((int)neighbour.Role.Level, Math.Min((int)player.Role.Level + ahead - place, last));
            var power = (ulong)(player.Power.Power * (stronger - (apart * place)));
            if (level > neighbour.Role.Level || neighbour.Power.Power < Math.Max(power, PowerAt(level)))
            {
                Raise(neighbour, level, power, tables);
            }
        }
    }

    private static List<PlayerState> Read() => PlayerStore.Read<List<PlayerState>>("neighbours.json");

    private void BeginAnew(DesignTables tables)
    {
        var heroes = tables.Get<HeroInfoList>()._List;
        var buildings = tables.Get<BuildingInfoList>()._List;
        foreach (var first in Read())
        {
            if (Find(first.Role.UserId) is { } neighbour)
            {
                neighbour.Role.Level = first.Role.Level;
                (neighbour.Power, neighbour.Heroes, neighbour.Buildings) = (first.Power, first.Heroes, first.Buildings);
                neighbour.Buildings.RemoveAll(building => !buildings.ContainsKey(building.BuildingId)); // an update may take rows out of the tables
                foreach (var hero in neighbour.Heroes.Data.Where(hero => !heroes.ContainsKey(hero.HeroId)).ToList())
                {
                    neighbour.Heroes.Data.Remove(hero);
                }
            }
        }
    }

    /// <summary>As players have it who come to this level.</summary>
    private static ulong PowerAt(int level)
    {
        const int perSquare = 45;
        return (ulong)(perSquare * level * level);
    }

    /// <summary>
    /// Heroes become as high as others of that level have them. Buildings become as high as it takes, for some have fewer, but not so high
    /// that nobody of that level could bring them down. Heroes train on beside a player who has got further than others of his level.
    /// </summary>
    /// <param name="power">To keep up with him.</param>
    private static void Raise(PlayerState neighbour, int level, ulong power, DesignTables tables)
    {
        const int firstAnnex = 90; // these stay as they are
        const int ofHeroes = 2;
        neighbour.Role.Level = (uint)level;
        Train(ofHeroes * level);
        var rows = tables.Get<BuildingInfoList>()._List;
        var highest = level * 3 / 4;
        CountPower();
        for (var height = 1; height <= highest && neighbour.Power.Power < Math.Max(power, PowerAt(level)); height++)
        {
            foreach (var building in neighbour.Buildings.Where(static building => building.BuildingId < firstAnnex))
            {
                building.Level = Math.Max(building.Level, Math.Min(height, HighestOf(building)));
            }
            CountPower();
        }
        for (var height = ofHeroes * level; height <= level * 5 / 2 && neighbour.Power.Power < power; height++)
        {
            Train(height);
            CountPower();
        }

        void Train(int height)
        {
            foreach (var hero in neighbour.Heroes.Data)
            {
                hero.Level = Math.Max(hero.Level, height);
                hero.Star = Math.Max(hero.Star, Math.Min(height / 8, 10));
            }
        }

        int HighestOf(PlacedBuilding building) => rows[building.BuildingId].BuildingLevelInfoList.Count - 1;

        void CountPower()
        {
            var power = neighbour.Power;
            power.BuildingPower = (ulong)neighbour.Buildings.Sum(building => (long)rows[building.BuildingId].BuildingLevelInfoList[building.Level].ComPow);
            power.HeroPower = (ulong)Roster.PowerOf(neighbour.Heroes, tables);
            power.Power = power.HeroPower + power.BuildingPower;
        }
    }
}

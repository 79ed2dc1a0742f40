namespace Vantor.LocalServices;

/// <summary>The simulated players of the local servers. They grow with the real players, who would leave them behind otherwise.</summary>
internal sealed class Neighbours
{
    /// <summary>Seconds of each day that a simulated player is offline.</summary>
    public const long SecondsAway = 8 * ServerClock.SecondsAnHour;

    private readonly List<PlayerState> _players = ReadPlayers();

    public IEnumerable<PlayerState> All => _players;

    public bool Knows(string name) => _players.Exists(player => player.Role.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public PlayerState? Find(ulong user) => _players.Find(player => player.Role.UserId == user);

    /// <summary>
    /// Returns the seconds until a simulated player is online again; 0 if that is now. Each leaves three hours before the next, so that most are
    /// always online.
    /// </summary>
    public static long SecondsUntilBack(ulong user, long now)
    {
        const long secondsApart = 3 * ServerClock.SecondsAnHour;
        return Math.Max(0, SecondsAway - ((now + ((long)(user % 8) * secondsApart)) % ServerClock.SecondsADay));
    }

    /// <summary>
    /// Raises the simulated players to match the players, to whom they are assigned in turn. The first one is a little ahead of the player. The
    /// others follow in small steps, so that some are always about as strong as the player. None has less power than usual for the level.
    /// </summary>
    /// <param name="players">All players who are online. How the simulated players have grown with others before is forgotten.</param>
    public void GrowWith(IEnumerable<PlayerState> players, DesignTables tables)
    {
        const int levelsAhead = 3;
        const double maxPowerRatio = 1.1;
        const double powerRatioStep = 0.05;
        BeginAnew(tables);
        var strongest = players.OrderByDescending(static player => player.Role.Level).ToArray();
        var last = tables.Get<AccountInfoList>()._List.Keys.Max();
        foreach (var (index, neighbour) in _players.OrderByDescending(static other => other.Role.Level).ToArray().Index())
        {
            var player = strongest[index % strongest.Length];
            var level = Math.Max((int)neighbour.Role.Level, Math.Min((int)player.Role.Level + levelsAhead - index, last));
            var power = (ulong)(player.Power.Power * (maxPowerRatio - (powerRatioStep * index)));
            if (level > neighbour.Role.Level || neighbour.Power.Power < Math.Max(power, PowerAt(level)))
            {
                Raise(neighbour, level, power, tables);
            }
        }
    }

    private static List<PlayerState> ReadPlayers() => PlayerStore.Read<List<PlayerState>>("neighbours.json");

    private void BeginAnew(DesignTables tables)
    {
        var heroes = tables.Get<HeroInfoList>()._List;
        var buildings = tables.Get<BuildingInfoList>()._List;
        foreach (var first in ReadPlayers())
        {
            if (Find(first.Role.UserId) is { } neighbour)
            {
                neighbour.Role.Level = first.Role.Level;
                (neighbour.Power, neighbour.Heroes, neighbour.Buildings) = (first.Power, first.Heroes, first.Buildings);
                neighbour.Buildings.RemoveAll(building => !buildings.ContainsKey(building.BuildingId)); // an update may have removed them from the tables
                foreach (var hero in neighbour.Heroes.Data.Where(hero => !heroes.ContainsKey(hero.HeroId)).ToList())
                {
                    neighbour.Heroes.Data.Remove(hero);
                }
            }
        }
    }

    /// <summary>Returns the usual power of a player who has just reached this level.</summary>
    private static ulong PowerAt(int level)
    {
        const int powerPerSquare = 45;
        return (ulong)(powerPerSquare * level * level);
    }

    /// <summary>
    /// Raises a simulated player to a level, with the usual heroes for it. Buildings only grow until the power is high enough, and never too high for
    /// players of this level to beat. If the player is stronger than usual for the level, the heroes train on.
    /// </summary>
    /// <param name="power">The power that the simulated player needs to keep up with the player.</param>
    private static void Raise(PlayerState neighbour, int level, ulong power, DesignTables tables)
    {
        const int firstAnnex = 90; // buildings from this id on keep their levels
        const int heroLevelsPerLevel = 2;
        neighbour.Role.Level = (uint)level;
        Train(heroLevelsPerLevel * level);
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
        for (var height = heroLevelsPerLevel * level; height <= level * 5 / 2 && neighbour.Power.Power < power; height++)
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

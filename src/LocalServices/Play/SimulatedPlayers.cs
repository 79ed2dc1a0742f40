namespace Vantor.LocalServices;

/// <summary>The simulated players of the local servers. They become stronger together with the real players.</summary>
internal sealed class SimulatedPlayers
{
    /// <summary>Seconds of each day that a simulated player is offline.</summary>
    public const long SecondsOffline = 8 * ServerClock.SecondsAnHour;

    private readonly List<PlayerState> _simulatedPlayers = ReadPlayers();

    public IEnumerable<PlayerState> All => _simulatedPlayers;

    public bool HasName(string name) => _simulatedPlayers.Exists(player => player.Role.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public PlayerState? Find(ulong user) => _simulatedPlayers.Find(player => player.Role.UserId == user);

    /// <summary>
    /// Returns the seconds until a simulated player is online again; 0 if the player is online now. Simulated players go offline at different times, so
    /// that most of them are always online.
    /// </summary>
    public static long SecondsUntilOnline(ulong user, long now)
    {
        const long secondsApart = 3 * ServerClock.SecondsAnHour;
        const long groups = ServerClock.SecondsADay / secondsApart; // the players of a group go offline together
        var secondsSinceOffline = (now + ((long)user % groups * secondsApart)) % ServerClock.SecondsADay;
        return Math.Max(0, SecondsOffline - secondsSinceOffline);
    }

    /// <summary>Makes the simulated players about as strong as the real players. First undoes the changes of earlier calls.</summary>
    /// <param name="realPlayers">The real players who are online.</param>
    public void AdaptStrengthTo(IEnumerable<PlayerState> realPlayers, DesignTables tables)
    {
        const int levelsAhead = 3; // how many levels the first simulated player is above the real player
        const double maxPowerRatio = 1.0; // power of the first simulated player, divided by the real player's
        const double powerRatioStep = 0.05; // by which this ratio falls for each following simulated player
        Reset(tables);
        var sortedRealPlayers = realPlayers.OrderByDescending(static player => player.Role.Level).ToArray();
        var highestLevel = tables.Get<AccountInfoList>()._List.Keys.DefaultIfEmpty().Max();
        foreach (var (index, simulatedPlayer) in _simulatedPlayers.OrderByDescending(static other => other.Role.Level).ToArray().Index())
        {
            var realPlayer = sortedRealPlayers[index % sortedRealPlayers.Length];
            var level = Math.Max((int)simulatedPlayer.Role.Level, Math.Min((int)realPlayer.Role.Level + levelsAhead - index, highestLevel));
            var neededPower = (ulong)(realPlayer.Power.Power * (maxPowerRatio - (powerRatioStep * index)));
            if (level > simulatedPlayer.Role.Level || simulatedPlayer.Power.Power < Math.Max(neededPower, PowerAt(level)))
            {
                Raise(simulatedPlayer, level, neededPower, tables);
            }
        }
    }

    private static List<PlayerState> ReadPlayers() => PlayerStore.ReadEmbedded<List<PlayerState>>("simulated-players.json");

    /// <summary>Gives all simulated players the level, heroes and buildings that they have at first.</summary>
    private void Reset(DesignTables tables)
    {
        var heroes = tables.Get<HeroInfoList>()._List;
        var buildings = tables.Get<BuildingInfoList>()._List;
        foreach (var original in ReadPlayers())
        {
            if (Find(original.Role.UserId) is { } simulatedPlayer)
            {
                simulatedPlayer.Role.Level = original.Role.Level;
                (simulatedPlayer.Power, simulatedPlayer.Heroes, simulatedPlayer.Buildings) = (original.Power, original.Heroes, original.Buildings);
                simulatedPlayer.Buildings.RemoveAll(building => !buildings.ContainsKey(building.BuildingId)); // an update may have removed them from the tables
                foreach (var hero in simulatedPlayer.Heroes.Data.Where(hero => !heroes.ContainsKey(hero.HeroId)).ToList())
                {
                    simulatedPlayer.Heroes.Data.Remove(hero);
                }
            }
        }
    }

    /// <summary>Returns the usual power of a player who has just reached this level.</summary>
    private static ulong PowerAt(int level)
    {
        const int powerAtLevelOne = 45; // the power grows with the square of the level
        return (ulong)(powerAtLevelOne * level * level);
    }

    /// <summary>
    /// Raises a simulated player to a level, and buildings and heroes until the power is high enough. Building levels and hero levels are limited, so that
    /// players of this level can still win.
    /// </summary>
    /// <param name="neededPower">The power that the simulated player needs to be as strong as intended.</param>
    private static void Raise(PlayerState simulatedPlayer, int level, ulong neededPower, DesignTables tables)
    {
        const int firstDecorationId = 90; // decorations keep their levels
        const int heroLevelsPerLevel = 2;
        simulatedPlayer.Role.Level = (uint)level;
        Train(heroLevelsPerLevel * level);
        var rows = tables.Get<BuildingInfoList>()._List;
        var highestBuildingLevel = level * 3 / 4;
        var highestHeroLevel = level * 5 / 2;
        CountPower();
        for (var buildingLevel = 1; buildingLevel <= highestBuildingLevel && simulatedPlayer.Power.Power < Math.Max(neededPower, PowerAt(level)); buildingLevel++)
        {
            foreach (var building in simulatedPlayer.Buildings.Where(static building => building.BuildingId < firstDecorationId))
            {
                building.Level = Math.Max(building.Level, Math.Min(buildingLevel, HighestLevelOf(building)));
            }
            CountPower();
        }
        for (var heroLevel = heroLevelsPerLevel * level; heroLevel <= highestHeroLevel && simulatedPlayer.Power.Power < neededPower; heroLevel++)
        {
            Train(heroLevel);
            CountPower();
        }

        // Raises all heroes to a level, with the usual stars for it.
        void Train(int heroLevel)
        {
            const int levelsPerStar = 8;
            const int maxStars = 10;
            foreach (var hero in simulatedPlayer.Heroes.Data)
            {
                hero.Level = Math.Max(hero.Level, heroLevel);
                hero.Star = Math.Max(hero.Star, Math.Min(heroLevel / levelsPerStar, maxStars));
            }
        }

        int HighestLevelOf(PlacedBuilding building) => rows[building.BuildingId].BuildingLevelInfoList.Count - 1;

        void CountPower()
        {
            var power = simulatedPlayer.Power;
            power.BuildingPower = (ulong)simulatedPlayer.Buildings.Sum(building => (long)(rows[building.BuildingId].BuildingLevelInfoList.ElementAtOrDefault(building.Level)?.ComPow ?? 0));
            power.HeroPower = (ulong)Roster.PowerOf(simulatedPlayer.Heroes, tables);
            power.Power = power.HeroPower + power.BuildingPower;
        }
    }
}

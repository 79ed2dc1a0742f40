using Vantor.Data.Scheme.Info;

namespace Vantor.LocalServices;

/// <summary>The other players of this small world. They are always there, and grow when the one who plays here would leave them behind.</summary>
internal sealed class Neighbours
{
    private readonly List<PlayerState> _players = PlayerStore.Read<List<PlayerState>>("neighbours.json");

    public IEnumerable<PlayerState> All => _players;

    public bool Knows(string name) => _players.Exists(player => player.Role.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public PlayerState? Find(ulong user) => _players.Find(player => player.Role.UserId == user);

    /// <summary>The first keeps a little ahead of the player, the others follow one behind the other: some are always about as strong as he is.</summary>
    /// <returns>Who has grown.</returns>
    public IReadOnlyList<PlayerState> GrowWith(PlayerState player, DesignTables tables)
    {
        const int ahead = 2;
        const int apart = 2;
        List<PlayerState> grown = [];
        foreach (var (place, neighbour) in _players.OrderByDescending(static other => other.Role.Level).ToArray().Index())
        {
            var level = (int)player.Role.Level + ahead - (apart * place);
            if (level > neighbour.Role.Level)
            {
                Raise(neighbour, level, tables);
                grown.Add(neighbour);
            }
        }
        return grown;
    }

    /// <summary>Buildings and heroes become as high as others of that level have them.</summary>
    private static void Raise(PlayerState neighbour, int level, DesignTables tables)
    {
        const int firstAnnex = 90; // these stay as they are
        const int ofHeroes = 2;
        var buildings = tables.Get<BuildingInfoList>()._List;
        neighbour.Role.Level = (uint)level;
        foreach (var building in neighbour.Buildings.Where(static building => building.BuildingId < firstAnnex))
        {
            building.Level = Math.Max(building.Level, Math.Min(level / 2, buildings[building.BuildingId].BuildingLevelInfoList.Count - 1));
        }
        foreach (var hero in neighbour.Heroes.Data)
        {
            hero.Level = Math.Max(hero.Level, ofHeroes * level);
        }
        var power = neighbour.Power;
        power.BuildingPower = (ulong)neighbour.Buildings.Sum(building => (long)buildings[building.BuildingId].BuildingLevelInfoList[building.Level].ComPow);
        power.HeroPower = (ulong)Roster.PowerOf(neighbour.Heroes, tables);
        power.Power = power.HeroPower + power.BuildingPower;
    }
}

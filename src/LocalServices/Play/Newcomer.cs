using ItemMsg;

namespace Vantor.LocalServices;

/// <summary>Creates new players. What they start with is set in the parameters' group NewPlayer.</summary>
internal static class Newcomer
{
    /// <summary>Name of a player who hasn't chosen one yet.</summary>
    private static readonly Phrase _name = new("Newcomer", "新岛主");

    public static PlayerState Create(ulong user, DesignTables tables, long now)
    {
        var start = tables.GetParameters("NewPlayer");
        var resources = new long[(int)ResourceType.RT_Max];
        foreach (var type in (ResourceType[])[ResourceType.RT_Gold, ResourceType.RT_Gem, ResourceType.RT_Crystal, ResourceType.RT_Exp])
        {
            resources[(int)type] = long.Parse(start[type.ToString()["RT_".Length..]]); // the parameter for RT_Gold is called Gold
        }
        var player = new PlayerState
        {
            Registered = now,
            Role = new()
            {
                UserId = user,
                Name = _name.In(tables.GetDeviceLanguage()),
                Level = 1,
                FaceId = "1",
                RegisterTm = now,
                // When the player last collected gold and crystal.
                MiddleGoldBuildRefreshTm = now,
                MiddleCrystalBuildRefreshTm = now,
                Resource = { resources },
            },
            Buildings = [.. Rows(start["Buildings"], ',').Select((row, index) => new PlacedBuilding { IndexId = index + 1, BuildingId = row[0], X = row[1], Y = row[2] })],
            Layouts = new() { UsingLayoutIdx = 1 },
            Heroes = new() { Data = { Rows(start["Heroes"], ',').Select(row => Roster.CreateHero(row[0])) } },
            Items = new() { Data = { Rows(start["Items"], '|').Select(row => new ITEM_INFO { ItemId = (uint)row[0], Count = (uint)row[1] }) } },
            // After a lost arena battle, this advert gives the player the lost points back. After a victory, it doubles the points.
            Adverts = new() { AdDatas = { new ST_AD_DATA { AdType = EM_AD_TYPE.EArenaPointProtect } } },
        };
        foreach (var kind in player.Buildings.Select(building => building.BuildingId).Concat(Rows(start["Cards"], ',').Select(row => row[0])))
        {
            player.UnlockedBuildings.Data[kind] = 0; // the player can build this kind, at its first level
        }
        return player;
    }

    /// <summary>Reads a list of rows that are divided by ";", such as "1,25,25;2,31,25".</summary>
    /// <param name="separator">Divides the numbers of a row.</param>
    private static IEnumerable<int[]> Rows(string text, char separator) =>
        text.Split(';').Select(row => row.Split(separator).Select(int.Parse).ToArray());
}

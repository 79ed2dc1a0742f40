using Vantor.ContentBuilder;
using Vantor.Data.Scheme.Info;

namespace Vantor.Tables.Tests;

/// <summary>Tests reading the files of world maps, and building them from the designers' text.</summary>
public sealed class WorldMapTests : IDisposable
{
    /// <summary>A map of 200 x 150 cells of 140.007 units, with an NPC, an obstacle, and a region of two cells.</summary>
    private const string _map = """
        07000000 CB010C43 C8000000 96000000
        01000000 FF D5070000 64000000 9CFFFFFF 8700 2100
        01000000 FF 0D170000 05000000 06000000 0A00 0000803F 00000040 00004040
        01000000 02000000 02000000 FFFF 0300 0500 0600
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("map-").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Map_file_contains_size_npcs_obstacles_and_regions()
    {
        var map = Read(_map + "00"); // files may have more data at the end

        Assert.Equal((140.007f, 200, 150), (map.hCellSize, map.cellWidth, map.cellHeight));
        Assert.Equal([new WorldMapFile.Npc(2005, 100, -100, rotation: 135, scale: 33)], map.Npcs);
        Assert.Equal([new WorldMapFile.Obstacle(5901, 5, 6, rotation: 10, scale: new Vector3(1, 2, 3))], map.Obstacles);
        Assert.Equal([(-1, 3), (5, 6)], Assert.Single(map.allRegions).Value);
        // The game doesn't read the number 7 and the two bytes FF, so they are written as 0.
        Assert.Equal(ParseHex(_map.Replace("07000000", "00000000").Replace("FF D5", "00 D5").Replace("FF 0D", "00 0D")), map.ToBytes());
    }

    [Theory]
    [InlineData("")]
    [InlineData("00000000 00000000 00000000 00000000 00000000 00000000 00000000")] // the cells have no size
    [InlineData("00000000 0000C07F C8000000 96000000 00000000 00000000 00000000")] // the cell size is not a number
    [InlineData("00000000 CB010C43 00100000 96000000 00000000 00000000 00000000")] // 4,096 cells wide
    [InlineData("00000000 CB010C43 C8000000 FFFFFFFF 00000000 00000000 00000000")] // -1 cells high
    [InlineData("00000000 CB010C43 C8000000 96000000 FFFFFF7F")] // more NPCs than the file contains
    [InlineData("00000000 CB010C43 C8000000 96000000 00000000 00000000 02000000 01000000 00000000 01000000 00000000")] // the same region twice
    [InlineData("00000000 CB010C43 C8000000 96000000 00000000 00000000 01000000 01000000 FFFFFFFF")] // a region of -1 cells
    [InlineData("00000000 CB010C43 C8000000 96000000 00000000 00000000 01000000 01000000 FFFFFF7F")] // a region with more cells than the file contains
    public void Invalid_maps_are_refused_without_reserving_memory(string file)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();

        Assert.ThrowsAny<Exception>(() => Read(file));

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 17); // no memory was reserved for the impossible numbers
    }

    [Fact]
    public void Map_is_built_from_its_text_with_its_blocked_cells()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "scheme"));
        Directory.CreateDirectory(Path.Combine(_folder, "WorldMap"));
        File.WriteAllText(Path.Combine(_folder, "scheme", "NPC.json"), """{ "_List": { "2005": { "PlotWidth": 2, "PlotHeight": 1 } } }""");
        // Players can't enter the regions in these two rows: row 2 lists those of the land, and row 21 those of the islands of NPCs.
        File.WriteAllText(Path.Combine(_folder, "scheme", "Area.json"), """{ "_List": { "2": { "areaIds": [2, 8] }, "21": { "areaIds": [3] } } }""");
        var file = Path.Combine(_folder, "WorldMap", "Pond.json");
        // "Obstacles" names the files with the blocked cells. "People" are the NPCs.
        // "Land" is a drawing of the map. Each character in it stands for an object, which "Signs" describes: r is a reef.
        File.WriteAllText(file, """
            {
              "CellSize": 100, "Width": 10, "Height": 5,
              "Obstacles": ["Pond"],
              "People": { "2005": { "X": 2, "Y": 3.5 } },
              "Signs": { "r": { "Model": 5901, "Size": 10, "Radius": 0.3 } },
              "Land": [" r"],
              "Regions": { "1": [{ "X": 4, "Y": 1.5, "Radius": 0.8 }] }
            }
            """);

        var assets = MapSource.Read(file).ToDictionary(asset => asset.Name, asset => asset.Bytes);
        Assert.Equal(["Pond.map.pre.txt", "Pond.map.txt", "Pond.txt"], assets.Keys.Order(StringComparer.Ordinal));
        var map = WorldMapFile.Read(new BinaryReader(new MemoryStream(assets["Pond.txt"])));
        Assert.Equal([new WorldMapFile.Npc(2005, 200, 350, rotation: 135, scale: 33)], map.Npcs);
        // Region 1 is where new players begin, 2 the land, and 3 the islands of NPCs. The cells of regions belong to a grid that is turned by 45 degrees.
        Assert.Equal([(3, 5), (4, 5)], map.allRegions[3]);
        Assert.Equal([(7, 4), (6, 5), (7, 5), (8, 5), (7, 6)], map.allRegions[1]);
        var reef = Assert.Single(map.Obstacles); // the objects drawn in "Land", not the blocked cells
        Assert.InRange(reef.x, 500, 1000); // each character in "Land" covers 5 x 5 cells of 100 units
        var blockedCells = PathFinding.Obstacles.Read(assets["Pond.map.txt"], assets["Pond.map.pre.txt"])!;
        Assert.Equal((15, 15), (blockedCells.Width, blockedCells.Height)); // 10 + 5 cells, because the grid is turned by 45 degrees
        // The last three cells are outside the map or at its edge.
        Assert.All([.. map.allRegions[2], .. map.allRegions[3], (0, 0), (4, 0), (14, 14)], cell => Assert.True(blockedCells.IsBlocked(cell.Item1, cell.Item2)));
        Assert.All(map.allRegions[1], cell => Assert.False(blockedCells.IsBlocked(cell.X, cell.Y)));

        Assert.Equal("Land[1]: `Signs` has no sign \"x\"", Assert.Single(new MapSource { Land = [" ", " x"] }.FindMistakes().Select(mistake => $"{mistake.Place}: {mistake.Mistake}")));
    }

    private static WorldMapFile Read(string file) => WorldMapFile.Read(new BinaryReader(new MemoryStream(ParseHex(file))));

    private static byte[] ParseHex(string hex) => Convert.FromHexString(string.Concat(hex.Where(char.IsAsciiHexDigit)));
}

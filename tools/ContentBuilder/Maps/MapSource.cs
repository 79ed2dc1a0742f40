using System.Numerics;
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;
using Vantor.Game.GameResources.Data;

namespace Vantor.ContentBuilder;

/// <summary>A map as it is written in JSON. Positions are in cells from the lower left corner, like on the mini-map.</summary>
/// <remarks>
/// The game uses another grid, called the turned grid here. It is turned by 45 degrees, and its cells are smaller. Objects and islands stand in the middle
/// of these cells.
/// </remarks>
internal sealed class MapSource : ICheckedMapFile
{
    // Ids of regions. data/scheme/Area.json says what each region is used for.
    private const int _landRegion = 2;

    /// <summary>The region of the islands of NPCs and monsters, which players can't enter.</summary>
    private const int _npcRegion = 3;

    /// <summary>Rows of data/scheme/Area.json with the regions that players' islands can't enter: land, and the islands of NPCs and monsters.</summary>
    public static readonly int[] BlockedUses = [2, 21];

    /// <summary>Usual scale of an island's model.</summary>
    private const float _islandScale = 33.33f;
    private const short _islandTurnDegrees = 135;

    /// <summary>Width of a cell in units. The default makes the cells of the turned grid 99 units wide.</summary>
    public float CellSize = 140.007f;
    public int Width;
    public int Height;
    /// <summary>Names of the files with the map's blocked cells, without their endings.</summary>
    public string[] Obstacles = [];
    /// <summary>The map's NPCs, by id.</summary>
    public Dictionary<int, NpcPosition> People = [];
    /// <summary>
    /// The land as rows of characters, north on top. Each character is a square of the map: a space is empty, and <see cref="Signs"/> lists the objects
    /// for the other characters.
    /// </summary>
    public string[] Land = [];
    /// <summary>Side length, in cells, of the square that each character in <see cref="Land"/> stands for.</summary>
    public int SignSize = 5;
    /// <summary>The objects on the land, keyed by their character in <see cref="Land"/>.</summary>
    public Dictionary<string, Sign> Signs = [];
    /// <summary>The circles that form each region, by its id, except for land (2) and the islands of NPCs (3). New players begin in region 1.</summary>
    public Dictionary<int, Circle[]> Regions = [];

    /// <summary>The position of an NPC's island, which never moves.</summary>
    public sealed class NpcPosition
    {
        [RowId][RowOf(typeof(NPCInfoList))] public int Npc;
        public float X;
        public float Y;
    }

    /// <summary>The object that a character in <see cref="Land"/> stands for.</summary>
    public sealed class Sign
    {
        [RowOf(typeof(WorldMapRes))] public int Model;
        /// <summary>Scale of the model.</summary>
        public float Size = _islandScale;
        /// <summary>Islands can't enter cells whose middle is within this radius, in cells.</summary>
        public float Radius;
    }

    public sealed class Circle
    {
        public float X;
        public float Y;
        public float Radius;
        /// <summary>Islands can't enter cells whose middle is within this radius, in cells; 0 for no such cells.</summary>
        public float Closed;
    }

    /// <summary>Returns the map file, and two files for each name in <see cref="Obstacles"/>: the blocked cells, and distances that speed up path searches.</summary>
    public static IEnumerable<SourceAsset> Read(string file)
    {
        var source = TableJson.Read<MapSource>(file);
        var (npcs, areas) = TablesOf(file);
        var map = new Lazy<WorldMapFile>(() => source.Build(TableJson.Read<NPCInfoList>(npcs)));
        var obstacles = new Lazy<(byte[] Cells, byte[] Distances)>(() => source.FindObstacles(map.Value, TableJson.Read<MapAreaInfoList>(areas)).Write());
        string[] files = [file, npcs, areas];
        return [
            new SourceAsset(Path.ChangeExtension(Path.GetFileName(file), ".txt"), files, () => map.Value.ToBytes()),
            .. source.Obstacles.SelectMany(name => (SourceAsset[])
            [
                new SourceAsset(name + ".map.txt", files, () => obstacles.Value.Cells),
                new SourceAsset(name + ".map.pre.txt", files, () => obstacles.Value.Distances),
            ]),
        ];
    }

    /// <summary>Returns the file with which the client's debug panel marks the blocked cells on the world map.</summary>
    public static SourceAsset ReadForDebugPanel(string file)
    {
        var (npcs, areas) = TablesOf(file);
        return new SourceAsset("MapObstacles.txt", [file, npcs, areas], () =>
        {
            var source = TableJson.Read<MapSource>(file);
            return source.WriteBlockedCells(source.Build(TableJson.Read<NPCInfoList>(npcs)), TableJson.Read<MapAreaInfoList>(areas));
        });
    }

    public IEnumerable<(TablePlace Place, string Mistake)> FindMistakes()
    {
        for (var row = 0; row < Land.Length; row++)
        {
            // One mistake for each row is enough.
            foreach (var character in Land[row].Where(character => character != ' ' && !Signs.ContainsKey($"{character}")).Take(1))
            {
                yield return (new TablePlace(new TablePlace(null, nameof(Land)), row), $"`{nameof(Signs)}` has no sign \"{character}\"");
            }
        }
    }

    public WorldMapFile Build(NPCInfoList npcs)
    {
        var map = new WorldMapFile { hCellSize = CellSize, cellWidth = Width, cellHeight = Height };
        map.allRegions = Regions.ToDictionary(region => region.Key, region => region.Value.SelectMany(CellsIn).Distinct().ToList());
        map.allRegions.Add(_landRegion, []);
        map.allRegions.Add(_npcRegion, []);
        foreach (var (id, position) in People)
        {
            var cell = CellAt(position.X, position.Y);
            var (x, z) = UnitsOf(cell);
            map.Npcs.Add(new WorldMapFile.Npc(id, x, z, _islandTurnDegrees, (short)_islandScale));
            map.allRegions[_npcRegion].AddRange(CellsOf(npcs._List[id], cell));
        }
        foreach (var circle in Regions.Values.SelectMany(static circles => circles).Where(static circle => circle.Closed > 0))
        {
            // Players can't enter the closed middle of a circle either.
            map.allRegions[_npcRegion].AddRange(CellsIn(new Circle { X = circle.X, Y = circle.Y, Radius = circle.Closed }));
        }
        for (var row = 0; row < Land.Length; row++)
        {
            for (var column = 0; column < Land[row].Length; column++)
            {
                if (Land[row][column] != ' ')
                {
                    AddLand(map, Signs[$"{Land[row][column]}"], column, row);
                }
            }
        }
        return map;
    }

    /// <summary>Finds the cells of the turned grid that islands can't enter: the regions of land and NPCs, and everything outside the map.</summary>
    public PathFinding.Obstacles FindObstacles(WorldMapFile map, MapAreaInfoList areas)
    {
        var blocked = FindBlocked(map, areas);
        return PathFinding.Obstacles.Build(Width + Height, Width + Height, (x, y) =>
        {
            var middle = MiddleOf((x, y));
            return blocked.Contains((x, y)) || middle.X < 0.5f || middle.Y < 0.5f || middle.X >= Width - 0.5f || middle.Y >= Height - 0.5f;
        });
    }

    private static (string Npcs, string Areas) TablesOf(string file)
    {
        var tables = Path.Combine(Path.GetDirectoryName(file)!, "..", "scheme");
        return (Path.Combine(tables, "NPC.json"), Path.Combine(tables, "Area.json"));
    }

    /// <summary>Returns the cells of all regions that are land or belong to NPCs. Players' islands can't enter them.</summary>
    private static HashSet<(int X, int Y)> FindBlocked(WorldMapFile map, MapAreaInfoList areas) =>
        BlockedUses.SelectMany(use => areas._List[use].areaIds).SelectMany(region => map.allRegions.GetValueOrDefault(region) ?? []).ToHashSet();

    /// <summary>Writes the width and height of the turned grid, the number of blocked cells, and their positions.</summary>
    private byte[] WriteBlockedCells(WorldMapFile map, MapAreaInfoList areas)
    {
        var side = Width + Height;
        var blocked = FindBlocked(map, areas).Where(cell => cell.X >= 0 && cell.Y >= 0 && cell.X < side && cell.Y < side).ToArray();
        var list = new MemoryStream();
        using var writer = new BinaryWriter(list);
        writer.Write((short)side);
        writer.Write((short)side);
        writer.Write(blocked.Length);
        Array.ForEach(blocked, cell =>
        {
            writer.Write((short)cell.X);
            writer.Write((short)cell.Y);
        });
        return list.ToArray();
    }

    /// <summary>Adds a piece of land. Its position, rotation and size look random, but depend only on its column and row.</summary>
    private void AddLand(WorldMapFile map, Sign sign, int column, int row)
    {
        var random = new Random((row * 1000) + column);
        var freeWidth = MathF.Max(SignSize - (2 * sign.Radius), 0);
        var cell = CellAt(
            ((column + 0.5f) * SignSize) + ((random.NextSingle() - 0.5f) * freeWidth),
            Height - ((row + 0.5f) * SignSize) + ((random.NextSingle() - 0.5f) * freeWidth));
        var (x, z) = UnitsOf(cell);
        var middle = MiddleOf(cell);
        // Despite its name, map.Obstacles only has the objects to draw. The land region, which is set below, blocks players' islands.
        map.Obstacles.Add(new WorldMapFile.Obstacle(sign.Model, x, z, (short)random.Next(360), new Vector3(sign.Size * (0.9f + (0.2f * random.NextSingle())))));
        map.allRegions[_landRegion].AddRange(CellsIn(new Circle { X = middle.X, Y = middle.Y, Radius = sign.Radius }));
    }

    /// <summary>Returns the cell of the turned grid at a position of the map.</summary>
    private (int X, int Y) CellAt(float x, float y) => ((int)MathF.Floor(x - y + Height), (int)MathF.Floor(x + y));

    /// <summary>Returns the middle of a cell of the turned grid, as a position of the map.</summary>
    private Vector2 MiddleOf((int X, int Y) cell) => new((cell.X + cell.Y + 1 - Height) / 2f, (cell.Y - cell.X + Height) / 2f);

    /// <summary>Returns the middle of a cell of the turned grid in units of the world.</summary>
    private (int X, int Z) UnitsOf((int X, int Y) cell)
    {
        var middle = MiddleOf(cell) * CellSize;
        return ((int)MathF.Round(middle.X), (int)MathF.Round(middle.Y));
    }

    /// <summary>Returns the cells of the turned grid whose middle is in a circle. The cell at the circle's centre always belongs to them.</summary>
    private IEnumerable<(int X, int Y)> CellsIn(Circle circle)
    {
        var (x, y) = CellAt(circle.X, circle.Y);
        var radius = (int)(circle.Radius * 2) + 1;
        return from cellY in Enumerable.Range(y - radius, (2 * radius) + 1)
               from cellX in Enumerable.Range(x - radius, (2 * radius) + 1)
               where (cellX, cellY) == (x, y) || Vector2.Distance(MiddleOf((cellX, cellY)), new Vector2(circle.X, circle.Y)) <= circle.Radius
               select (cellX, cellY);
    }

    /// <summary>Returns the cells of the turned grid that an NPC's island covers.</summary>
    private static IEnumerable<(int X, int Y)> CellsOf(NPCInfo npc, (int X, int Y) cell) =>
        from y in Enumerable.Range(cell.Y - ((npc.PlotHeight - 1) / 2), npc.PlotHeight)
        from x in Enumerable.Range(cell.X - ((npc.PlotWidth - 1) / 2), npc.PlotWidth)
        select (x, y);
}

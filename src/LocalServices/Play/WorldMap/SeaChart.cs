using System.Numerics;
using Vantor.Game.WorldMap;
using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>The fixed parts of the world map, from the designers' files: its obstacles, and the places of NPCs, monsters and territories.</summary>
/// <remarks>
/// Islands lie on a grid of cells, which is turned by 45 degrees against the map's edges. Positions have the same axes as cells, but a smaller unit: a
/// cell is <see cref="Sea.CellSize"/> units wide. The map's file uses another grid. Its squares aren't turned, and they are larger than cells.
/// </remarks>
internal sealed class SeaChart
{
    private const string _file = "Area.txt";
    private const string _obstacles = "MainMapObstacles";

    /// <summary>Id of the region in the map's file where new players start.</summary>
    private const int _startRegion = 1;

    /// <summary>Id of the region in the map's file with the cells of the strongest monsters, the lords.</summary>
    private const int _lairRegion = 4;

    /// <summary>Id of the region in the map's file with the cells of the guilds' territories.</summary>
    private const int _territoryRegion = 5;

    /// <summary>The heading of an island that hasn't sailed yet. Clients use the same direction: towards the lower edge of the screen.</summary>
    private static readonly Vector2 _firstHeading = Vector2.Normalize(new Vector2(1, -1));

    private readonly WorldMapFile _map = new();

    /// <summary>The cells of land, NPCs and lords, where no island of a player can be.</summary>
    private readonly HashSet<(int X, int Y)> _blockedCells = [];
    private readonly Lazy<JpsPlus> _paths;

    public SeaChart(DesignTables tables, Action<string> log)
    {
        _paths = new Lazy<JpsPlus>(() => ReadPaths(tables, log, _obstacles));
        try
        {
            _map = WorldMapFile.Read(new BinaryReader(new MemoryStream(tables.ReadMap(_file))));
        }
        catch (Exception error) when (error is IOException or ArgumentException)
        {
            log($"{_file} can't be read, so no island has a place on the world map: {error.Message}");
            return;
        }
        // Purposes of regions, as numbered in the table of regions.
        const int land = 2;
        const int npcsAndLords = 21;
        int[] blockedPurposes = [land, npcsAndLords];
        foreach (var purpose in blockedPurposes)
        {
            _blockedCells.UnionWith(tables.Get<MapAreaInfoList>()._List[purpose].areaIds.SelectMany(region => _map.allRegions.GetValueOrDefault(region) ?? []));
        }
        Npcs = [.. _map.Npcs.Select(npc => (npc.npcId, CellOf(npc), tables.Get<NPCInfoList>()._List.GetValueOrDefault(npc.npcId)?.PlotWidth ?? 1))];
    }

    /// <summary>Reads the obstacles of a map, and returns an object that finds paths around them.</summary>
    /// <param name="obstacles">Name of the map's files, without the endings.</param>
    public static JpsPlus ReadPaths(DesignTables tables, Action<string> log, string obstacles)
    {
        var paths = new JpsPlus();
        if (paths.InitForStreamData(tables.ReadMap($"{obstacles}.map.txt"), tables.ReadMap($"{obstacles}.map.pre.txt"), Sea.CellSize) != JpsPlus.Result.Success)
        {
            log($"{obstacles} can't be read: no island can sail there");
        }
        return paths;
    }

    /// <summary>The cell around which the islands of new players appear; null if there is no map.</summary>
    public (int X, int Y)? Start => _map.allRegions.GetValueOrDefault(_startRegion) is [var start, ..] ? start : null;

    /// <summary>The cells where lords live, the strong monsters that many players attack together.</summary>
    public IReadOnlyList<(int X, int Y)> Lairs => _map.allRegions.GetValueOrDefault(_lairRegion) ?? [];

    /// <summary>The cells where guilds have their territories.</summary>
    public IReadOnlyList<(int X, int Y)> TerritoryCells => _map.allRegions.GetValueOrDefault(_territoryRegion) ?? [];

    /// <summary>The islands of the game's NPCs, which never move: their ids and middle cells, and their widths in cells.</summary>
    public IReadOnlyList<(int Id, (int X, int Y) Cell, int Width)> Npcs { get; } = [];

    /// <summary>Finds paths around the obstacles of the main map.</summary>
    public JpsPlus Paths => _paths.Value;

    /// <summary>Whether a cell lies on the map. The grid is turned by 45 degrees against the map's edges.</summary>
    public bool Contains((int X, int Y) cell)
    {
        var halfSquaresFromLeft = cell.X + cell.Y + 1 - _map.cellHeight;
        var halfSquaresFromBottom = cell.Y - cell.X + _map.cellHeight;
        return halfSquaresFromLeft >= 0 && halfSquaresFromLeft <= 2 * _map.cellWidth
            && halfSquaresFromBottom >= 0 && halfSquaresFromBottom <= 2 * _map.cellHeight;
    }

    /// <summary>Returns the cell of an NPC. The map's file has the NPC's scene coordinates, whose axes aren't turned.</summary>
    private (int X, int Y) CellOf(WorldMapFile.Npc npc)
    {
        var (across, up) = (npc.x / _map.hCellSize, npc.z / _map.hCellSize); // in the file's squares, whose side length is hCellSize
        return ((int)MathF.Floor(across - up + _map.cellHeight), (int)MathF.Floor(across + up));
    }

    /// <summary>Whether a cell is sea, and not the place of an NPC or a lord.</summary>
    public bool IsSea((int X, int Y) cell) => !_blockedCells.Contains(cell);

    /// <summary>Returns the cell to which a position belongs.</summary>
    public static (int X, int Y) CellOf(JPSWorldPoint position) => (position.x / Sea.CellSize, position.y / Sea.CellSize);

    /// <summary>Converts a path into the form that clients get.</summary>
    public static ST_MAP_PATH_INFO[] ToSteps(ReadOnlySpan<STMarchInfo> path) =>
        [.. path.ToArray().Select(static step => new ST_MAP_PATH_INFO { Point = new() { X = step.stWorldPoint.x, Y = step.stWorldPoint.y }, Lenth = step.lenth })];

    /// <summary>Changes the record of an island so that it sets out now.</summary>
    /// <param name="argument">A number that the client gets back. It says what the client does when the island arrives; 0 for nothing.</param>
    /// <param name="sequence">The client's number for its request, which the client gets back; 0 if no client has asked the island to sail.</param>
    public static void Depart(CastleState island, IReadOnlyList<ST_MAP_PATH_INFO> path, ServerClock clock, int argument, int sequence)
    {
        const int speed = Sea.CellsPerSecond * Sea.CellSize;
        island.Status = EM_PLAYER_CASTLE_STATUS.EMove;
        island.PathList.Clear();
        island.PathList.Add(path);
        island.MarchStartTm = clock.Milliseconds;
        // The last Lenth is the length of the whole path, times 1000. Lenth divided by speed is the time in milliseconds.
        island.MarchEndTm = island.MarchStartTm + (path[^1].Lenth / speed);
        island.ClientRetArg = argument;
        island.MoveSeqId = sequence;
    }

    /// <summary>Returns where an island is now.</summary>
    public static JPSWorldPoint PositionOf(CastleState island, ServerClock clock) => island.Status == EM_PLAYER_CASTLE_STATUS.EMove
        ? PositionOn(island.PathList, ShareOf(island, clock))
        : new JPSWorldPoint(island.Info.StayPoint.X, island.Info.StayPoint.Y);

    /// <summary>Returns the position that is reached after a part of a path.</summary>
    /// <param name="share">The part of the path's length, from 0 for the beginning to 1 for the end.</param>
    public static JPSWorldPoint PositionOn(IReadOnlyList<ST_MAP_PATH_INFO> path, double share)
    {
        var distance = path[^1].Lenth * Math.Clamp(share, 0, 1);
        var (from, to) = SectionAt(path, distance);
        // How far the position is along the section between these two corners, from 0 to 1.
        var sectionShare = Math.Clamp((distance - from.Lenth) / Math.Max(1.0, to.Lenth - from.Lenth), 0, 1);
        return new JPSWorldPoint(from.Point.X + (int)((to.Point.X - from.Point.X) * sectionShare), from.Point.Y + (int)((to.Point.Y - from.Point.Y) * sectionShare));
    }

    /// <summary>Returns the corners between which an island sails, or between which it last sailed.</summary>
    public static (ST_MAP_PATH_INFO From, ST_MAP_PATH_INFO To) SectionOf(CastleState island, ServerClock clock) =>
        SectionAt(island.PathList, island.PathList[^1].Lenth * ShareOf(island, clock));

    /// <summary>Returns the direction in which an island sails or last sailed, as a vector of length 1.</summary>
    public static Vector2 HeadingOf(CastleState island, ServerClock clock)
    {
        if (island.PathList.Count > 1)
        {
            var (from, to) = SectionOf(island, clock);
            if (!from.Point.Equals(to.Point))
            {
                return Vector2.Normalize(new Vector2(to.Point.X - from.Point.X, to.Point.Y - from.Point.Y));
            }
        }
        return _firstHeading;
    }

    /// <summary>Returns which part of its path a sailing island has covered, from 0 to 1.</summary>
    private static double ShareOf(CastleState island, ServerClock clock) =>
        Math.Clamp((double)(clock.Milliseconds - island.MarchStartTm) / Math.Max(1, island.MarchEndTm - island.MarchStartTm), 0, 1);

    /// <summary>Returns the corners between which a point of a path lies.</summary>
    /// <param name="distance">Distance of the point from the beginning of the path, in the unit of <c>Lenth</c>.</param>
    private static (ST_MAP_PATH_INFO From, ST_MAP_PATH_INFO To) SectionAt(IReadOnlyList<ST_MAP_PATH_INFO> path, double distance)
    {
        var next = 1;
        while (next < path.Count - 1 && path[next].Lenth <= distance) // the Lenth of a corner is its distance from the beginning of the path
        {
            next++;
        }
        return (path[next - 1], path[next]);
    }

    /// <summary>Returns the position in the middle of a cell.</summary>
    public static JPSWorldPoint MiddleOf((int X, int Y) cell) => new((cell.X * Sea.CellSize) + (Sea.CellSize / 2), (cell.Y * Sea.CellSize) + (Sea.CellSize / 2));
}

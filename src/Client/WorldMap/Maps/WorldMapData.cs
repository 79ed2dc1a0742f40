namespace Vantor.Game.WorldMap;

/// <summary>The contents of a map file, and the records of the units on the map.</summary>
public sealed class WorldMapData
{
    /// <summary>Side length of a chunk, in cells of the map file.</summary>
    private const int _cellsInChunk = 10;

    /// <summary>The ids that are already used by units which the server doesn't know.</summary>
    private readonly HashSet<ulong> _existedIdList = [];
    private ulong _lowestFreeId = 1;

    /// <summary>Side length of a cell of the map file, in world units.</summary>
    public float hCellSize { get; private set; }

    /// <summary>Width of the map, in cells of the map file.</summary>
    public int cellWidth { get; private set; }

    /// <summary>Height of the map, in cells of the map file.</summary>
    public int cellHeight { get; private set; }

    /// <summary>Number of chunks along the x axis.</summary>
    public int chunkResoX { get; private set; }

    /// <summary>Number of chunks along the z axis.</summary>
    public int chunkResoZ { get; private set; }

    /// <summary>Bounds of the map along x and z.</summary>
    public Rect range { get; private set; }

    /// <summary>The grid on which islands sail. It is turned by 45 degrees against that of the map file.</summary>
    public DiamondLayoutGridData diamondLayoutGridData { get; private set; } = null!;

    public TerrainLayerData terrainLayerData { get; private set; } = null!;

    public GuildLayerData GuildLayerData { get; private set; } = null!;

    /// <summary>The islands, monsters and NPCs.</summary>
    public HomeLayerData homeLayerData { get; private set; } = null!;

    /// <summary>The ground that the player has explored.</summary>
    public ExploredData exploredData { get; private set; } = null!;

    /// <summary>
    /// The cells of each region, by region id. A region marks, for example, land that islands can't enter. The cells are those of
    /// <see cref="diamondLayoutGridData"/>.
    /// </summary>
    public Dictionary<int, List<Vector2Int>> allRegions { get; } = [];

    /// <summary>Returns an empty record for a unit; null for <c>None</c> and for combinations of types.</summary>
    public static UnitData? CreateUnit(EUnitType type) => type switch
    {
        EUnitType.NormalMonster => new NormalMonsterData(),
        EUnitType.LordMonster => new LordMonsterData(),
        EUnitType.LordGuardMonster => new LordGuardMonsterData(),
        EUnitType.PrivateMonster => new PrivateMonsterData(),
        EUnitType.SiegeMonster => new SiegeMonsterData(),
        EUnitType.TreasureMonster => new TreasureMonsterData(),
        EUnitType.NormalNpc => new NormalNpcData(),
        EUnitType.SiegeNpc => new SiegeNpcData(),
        EUnitType.TreasureNpc => new TreasureNpcData(),
        EUnitType.Home => new HomeData(),
        EUnitType.Guild => new GuildData(),
        _ => null,
    };

    /// <summary>Reads a map file. Returns false if it is invalid; the log has the reason.</summary>
    public bool ReadData(BinaryReader reader)
    {
        try
        {
            var file = WorldMapFile.Read(reader);
            Init(file.hCellSize, file.cellWidth, file.cellHeight);
            foreach (var npc in file.Npcs)
            {
                var position = new Vector3(npc.x, 0, npc.z);
                var id = GetVaildId();
                AddExistedId(id);
                homeLayerData.AddUnitData(new NormalNpcData
                {
                    id = id,
                    npcId = npc.npcId,
                    worldPos = position,
                    cellPos = diamondLayoutGridData.GetCellPosByClientWorldPos(position),
                    rotation = npc.rotation,
                    scale = npc.scale,
                });
            }
            foreach (var obstacle in file.Obstacles)
            {
                terrainLayerData.AddObstacle(obstacle.protoId, new Vector3(obstacle.x, 0, obstacle.z), obstacle.rotation, obstacle.scale);
            }
            foreach (var (id, cells) in file.allRegions)
            {
                allRegions[id] = cells.ConvertAll(static cell => new Vector2Int(cell.X, cell.Y));
            }
            return true;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or ArgumentException)
        {
            Log.Error(error, "The map file is damaged");
            return false;
        }
    }

    /// <summary>Makes this an empty map. Width and height are in cells.</summary>
    public void Init(float cellSize, int width, int height)
    {
        hCellSize = cellSize;
        cellWidth = width;
        cellHeight = height;
        chunkResoX = ((width - 1) / _cellsInChunk) + 1;
        chunkResoZ = ((height - 1) / _cellsInChunk) + 1;
        range = new Rect(0, 0, cellSize * width, cellSize * height);
        diamondLayoutGridData = new DiamondLayoutGridData(MathF.Sqrt(cellSize * cellSize * 0.5f), width, height);
        if (WorldMapSystem.Instance.showLog)
        {
            diamondLayoutGridData.DebugDraw();
        }
        var chunkSize = cellSize * _cellsInChunk;
        terrainLayerData = new TerrainLayerData(this, 2 * chunkSize); // the terrain's chunks are twice as wide
        GuildLayerData = new GuildLayerData(this, chunkSize);
        homeLayerData = new HomeLayerData(this, chunkSize);
        exploredData = new ExploredData(chunkResoX, chunkResoZ, chunkSize);
    }

    /// <summary>Returns the lowest free id for a unit that the server doesn't know. <see cref="AddExistedId"/> reserves it.</summary>
    public ulong GetVaildId()
    {
        while (_existedIdList.Contains(_lowestFreeId))
        {
            _lowestFreeId++;
        }
        return _lowestFreeId;
    }

    /// <summary>Reserves an id for a unit that the server doesn't know.</summary>
    public void AddExistedId(ulong id) => _existedIdList.Add(id);

    /// <summary>Whether an island can be at this point: inside the map, and not too close to its edge.</summary>
    public bool InRange(Vector3 point)
    {
        var margin = new Vector2(diamondLayoutGridData.diagonalLength / 2);
        return new Rect(margin.X, margin.Y, range.Width - (2 * margin.X), range.Height - (2 * margin.Y)).Contains(new Vector2(point.X, point.Z));
    }
}

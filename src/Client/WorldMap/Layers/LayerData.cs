namespace Vantor.Game.WorldMap;

/// <summary>The data of a layer: its chunks, and its units by kind and id. Chunks are squares of the map.</summary>
public abstract partial class LayerData
{
    private readonly ChunkData[,] m_chunks;
    private readonly Dictionary<EUnitType, Dictionary<ulong, UnitData>> mUnitTypeMaps = [];

    /// <param name="kinds">The kinds of units that the layer can hold.</param>
    protected LayerData(WorldMapData mapData, float chunkSize, params ReadOnlySpan<EUnitType> kinds)
    {
        (this.mapData, this.chunkSize, chunkResoX, chunkResoZ) = (mapData, chunkSize, mapData.chunkResoX, mapData.chunkResoZ);
        m_chunks = new ChunkData[chunkResoX, chunkResoZ];
        for (var x = 0; x < chunkResoX; x++)
        {
            for (var z = 0; z < chunkResoZ; z++)
            {
                m_chunks[x, z] = CreateChunk(x, z);
            }
        }
        foreach (var kind in kinds)
        {
            mUnitTypeMaps[kind] = [];
        }
    }

    public WorldMapData mapData { get; }

    /// <summary>Side length of a chunk.</summary>
    public float chunkSize { get; }

    /// <summary>Number of chunks along the x axis.</summary>
    public int chunkResoX { get; }

    /// <summary>Number of chunks along the z axis.</summary>
    public int chunkResoZ { get; }

    /// <summary>Returns the chunk at a point; for a point outside the map, the nearest chunk.</summary>
    public ChunkData GetChunkDataClamped(Vector3 point)
    {
        var (x, z) = ClampChunkIndex(GetChunkPosByWorldPos(point));
        return m_chunks[x, z];
    }

    public Vector2Int ClampChunkIndex(Vector2Int index) => new(Math.Clamp(index.x, 0, chunkResoX - 1), Math.Clamp(index.y, 0, chunkResoZ - 1));

    /// <summary>Returns the chunk with these indices; null outside the map.</summary>
    public ChunkData? GetChunkDataUnClamped(Vector2Int index) =>
        (uint)index.x < (uint)chunkResoX && (uint)index.y < (uint)chunkResoZ ? m_chunks[index.x, index.y] : null;

    /// <summary>Returns the indices of the chunk at a point. They may be outside the map.</summary>
    public Vector2Int GetChunkPosByWorldPos(Vector3 point) => new((int)(point.X / chunkSize), (int)(point.Z / chunkSize));

    /// <summary>
    /// Adds the record of a unit. If the unit already has a record, the existing record takes over the new values. Returns false for units that
    /// this layer doesn't hold.
    /// </summary>
    public bool AddUnitData(UnitData data)
    {
        if (!mUnitTypeMaps.TryGetValue(data.uType, out var units))
        {
            return false;
        }
        if (!units.TryGetValue(data.id, out var known))
        {
            units[data.id] = data;
        }
        else if (known != data)
        {
            known.CloneFrom(data);
        }
        return true;
    }

    public bool RemoveUnitData(EUnitType type, ulong id) => mUnitTypeMaps.TryGetValue(type, out var units) && units.Remove(id);

    public UnitData? GetUnitData(EUnitType type, ulong id) => mUnitTypeMaps.GetValueOrDefault(type)?.GetValueOrDefault(id);

    /// <summary>Returns all units of one kind. The collection is live: it changes when units are added or removed.</summary>
    public IReadOnlyCollection<UnitData> GetUnitDatas(EUnitType type) => mUnitTypeMaps.TryGetValue(type, out var units) ? units.Values : [];

    protected virtual ChunkData CreateChunk(int x, int z) => new(x, z);
}

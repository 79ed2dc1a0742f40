namespace Vantor.Game.WorldMap;

/// <summary>The explored ground of a map. The map is divided into squares, the chunks, and these into cells.</summary>
public sealed partial class ExploredData
{
    private readonly ExploredChunkData[,] m_chunks;

    public ExploredData(int chunkResoX, int chunkResoZ, float chunkSize)
    {
        (this.chunkResoX, this.chunkResoZ, this.chunkSize) = (chunkResoX, chunkResoZ, chunkSize);
        m_chunks = new ExploredChunkData[chunkResoX, chunkResoZ];
        for (var x = 0; x < chunkResoX; x++)
        {
            for (var z = 0; z < chunkResoZ; z++)
            {
                m_chunks[x, z] = new ExploredChunkData(x, z, CellSize);
            }
        }
    }

    /// <summary>Number of chunks along the x axis.</summary>
    public int chunkResoX { get; }

    /// <summary>Number of chunks along the z axis.</summary>
    public int chunkResoZ { get; }

    /// <summary>Side length of a chunk in scene units.</summary>
    public float chunkSize { get; }

    /// <summary>Side length of a cell in scene units. These cells are smaller than those on which islands stand.</summary>
    public float CellSize => chunkSize / ExploredChunkData.CellCount;

    /// <summary>Returns the chunk at a point; for a point outside the map, the nearest chunk.</summary>
    public ExploredChunkData GetChunkData(Vector3 point) => GetChunkData((int)(point.X / chunkSize), (int)(point.Z / chunkSize));

    /// <summary>Returns the chunk with these indices; outside the map, the nearest chunk.</summary>
    public ExploredChunkData GetChunkData(int x, int z) => m_chunks[Math.Clamp(x, 0, chunkResoX - 1), Math.Clamp(z, 0, chunkResoZ - 1)];

    /// <summary>Returns the chunk with these indices; null outside the map.</summary>
    public ExploredChunkData? GetChunkDataUnClamped(int x, int z) => (uint)x < (uint)chunkResoX && (uint)z < (uint)chunkResoZ ? m_chunks[x, z] : null;

    /// <summary>Marks the ground at a point as explored or unexplored. Returns false if it already had this state, or if the point is outside the map.</summary>
    public bool SetExplored(Vector3 point, bool explored) => FindChunk(point, out var cell) is { } chunk && chunk.SetExplored(cell, explored);

    /// <summary>Returns the chunk at a point, and the cell within this chunk; null outside the map.</summary>
    private ExploredChunkData? FindChunk(Vector3 point, out Vector2Int cell)
    {
        var chunk = GetChunkData(point);
        var (x, z) = (point.X - (chunk.indexPos.x * chunkSize), point.Z - (chunk.indexPos.y * chunkSize));
        cell = new Vector2Int(CellAt(x), CellAt(z));
        return x >= 0 && x <= chunkSize && z >= 0 && z <= chunkSize ? chunk : null;
    }

    private int CellAt(float distance) => Math.Clamp((int)MathF.Floor(distance / CellSize), 0, ExploredChunkData.CellCount - 1);
}

using System.Numerics;

namespace Vantor.Data.Scheme.Info;

/// <summary>
/// The file of a map: its size, its NPCs, its land and its regions. Positions are in units of the scene, from the lower left corner of the map: x to
/// its right edge, z to its upper edge.
/// </summary>
public sealed class WorldMapFile
{
    /// <summary>Maximum number of cells along a side. Larger maps are refused, because they would need too much memory.</summary>
    private const int _maxSide = 2000;
    private const float _maxCellSize = 10000;

    /// <summary>Side length of a cell, in units of the scene.</summary>
    public float hCellSize;
    /// <summary>Number of cells from left to right.</summary>
    public int cellWidth;
    /// <summary>Number of cells from bottom to top.</summary>
    public int cellHeight;
    public List<Npc> Npcs = [];
    public List<Obstacle> Obstacles = [];
    /// <summary>
    /// The cells of each region, keyed by id. A region can be land, the area where new players start, or the places of monsters, for example. The cells
    /// belong to the grid on which islands lie. This grid is turned by 45 degrees, and its cells are smaller than <see cref="hCellSize"/>.
    /// </summary>
    public Dictionary<int, List<(int X, int Y)>> allRegions = [];

    /// <summary>An NPC on the map.</summary>
    /// <param name="rotation">Rotation in degrees.</param>
    /// <param name="scale">Factor by which the model of the NPC's island is enlarged, usually 33.</param>
    public readonly record struct Npc(int npcId, int x, int z, short rotation, short scale);

    /// <summary>An object of the landscape, which is only visual. The regions determine where players can't sail.</summary>
    /// <param name="protoId">Id of the object's asset in the table of the world map.</param>
    /// <param name="rotation">Rotation in degrees.</param>
    public readonly record struct Obstacle(int protoId, int x, int z, short rotation, Vector3 scale);

    /// <summary>Reads a map. Throws if the content isn't a map. Time and memory depend only on the length of the file.</summary>
    public static WorldMapFile Read(BinaryReader reader)
    {
        reader.ReadInt32(); // a number without a meaning
        var map = new WorldMapFile { hCellSize = reader.ReadSingle(), cellWidth = reader.ReadInt32(), cellHeight = reader.ReadInt32() };
        if (map is not { hCellSize: > 0 and <= _maxCellSize, cellWidth: > 0 and <= _maxSide, cellHeight: > 0 and <= _maxSide })
        {
            throw new InvalidDataException($"the map has an invalid size: {map.cellWidth} x {map.cellHeight} cells of {map.hCellSize}");
        }
        for (var remaining = reader.ReadInt32(); remaining > 0; remaining--)
        {
            reader.ReadByte(); // has no meaning
            map.Npcs.Add(new Npc(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt16(), reader.ReadInt16()));
        }
        for (var remaining = reader.ReadInt32(); remaining > 0; remaining--)
        {
            reader.ReadByte(); // has no meaning
            map.Obstacles.Add(new Obstacle(
                reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt16(),
                new Vector3(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle())));
        }
        for (var remaining = reader.ReadInt32(); remaining > 0; remaining--)
        {
            map.ReadRegion(reader);
        }
        return map;
    }

    public byte[] ToBytes()
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(0);
        writer.Write(hCellSize);
        writer.Write(cellWidth);
        writer.Write(cellHeight);
        writer.Write(Npcs.Count);
        foreach (var npc in Npcs)
        {
            writer.Write((byte)0);
            writer.Write(npc.npcId);
            writer.Write(npc.x);
            writer.Write(npc.z);
            writer.Write(npc.rotation);
            writer.Write(npc.scale);
        }
        writer.Write(Obstacles.Count);
        foreach (var obstacle in Obstacles)
        {
            writer.Write((byte)0);
            writer.Write(obstacle.protoId);
            writer.Write(obstacle.x);
            writer.Write(obstacle.z);
            writer.Write(obstacle.rotation);
            writer.Write(obstacle.scale.X);
            writer.Write(obstacle.scale.Y);
            writer.Write(obstacle.scale.Z);
        }
        writer.Write(allRegions.Count);
        foreach (var (id, cells) in allRegions)
        {
            writer.Write(id);
            writer.Write(cells.Count);
            foreach (var (x, y) in cells)
            {
                writer.Write((short)x);
                writer.Write((short)y);
            }
        }
        return file.ToArray();
    }

    private void ReadRegion(BinaryReader reader)
    {
        var id = reader.ReadInt32();
        var count = reader.ReadInt32();
        if (count < 0)
        {
            throw new InvalidDataException($"region {id} has {count} cells");
        }
        var cells = new List<(int X, int Y)>();
        allRegions.Add(id, cells);
        for (; count > 0; count--)
        {
            cells.Add((reader.ReadInt16(), reader.ReadInt16()));
        }
    }
}

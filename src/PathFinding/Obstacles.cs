using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Vantor.PathFinding;

/// <summary>
/// The blocked cells of a map and, for each free cell, precomputed distances for a jump point search
/// (<see cref="JpsPlus"/>). They are stored in two files. Both begin with the width and height of the map. Then, row by row,
/// the first file has one byte for each cell, and the second file eight 16-bit distances, one for each direction.
/// </summary>
public sealed class Obstacles
{
    private const int _headerSize = 8;
    private const int _maxSide = 4096;

    private readonly bool[] _blocked;
    private readonly short[] _distances;

    private Obstacles(int width, int height, bool[] blocked, short[] distances) => (Width, Height, _blocked, _distances) = (width, height, blocked, distances);

    /// <summary>Width of the map, in cells.</summary>
    public int Width { get; }

    /// <summary>Height of the map, in cells.</summary>
    public int Height { get; }

    /// <summary>Creates the obstacles, and computes the distances.</summary>
    public static Obstacles Build(int width, int height, Func<int, int, bool> isBlocked)
    {
        var obstacles = new Obstacles(width, height, new bool[width * height], new short[width * height * Direction.Count]);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                obstacles._blocked[(y * width) + x] = isBlocked(x, y);
            }
        }
        // The diagonal distances depend on the straight ones, so the straight ones come first. Straight directions have even numbers.
        foreach (var direction in (ReadOnlySpan<int>)[0, 2, 4, 6, 1, 3, 5, 7])
        {
            obstacles.MeasureDistances(direction);
        }
        return obstacles;
    }

    /// <summary>Creates the obstacles from their two files. Returns null if these are damaged or don't match.</summary>
    public static Obstacles? Read(ReadOnlySpan<byte> cells, ReadOnlySpan<byte> distances)
    {
        if (cells.Length < _headerSize || distances.Length < _headerSize || !cells[.._headerSize].SequenceEqual(distances[.._headerSize]))
        {
            return null;
        }
        var width = BinaryPrimitives.ReadInt32LittleEndian(cells);
        var height = BinaryPrimitives.ReadInt32LittleEndian(cells[4..]);
        if (width is < 1 or > _maxSide || height is < 1 or > _maxSide
            || cells.Length != _headerSize + (width * height) || distances.Length != _headerSize + (width * height * Direction.Count * sizeof(short)))
        {
            return null;
        }
        var obstacles = new Obstacles(width, height, new bool[width * height], MemoryMarshal.Cast<byte, short>(distances[_headerSize..]).ToArray());
        for (var cell = 0; cell < obstacles._blocked.Length; cell++)
        {
            obstacles._blocked[cell] = cells[_headerSize + cell] != 0;
        }
        return obstacles.AreDistancesInside() ? obstacles : null;
    }

    /// <summary>Returns the contents of the two files.</summary>
    public (byte[] Cells, byte[] Distances) Write()
    {
        var cells = new byte[_headerSize + _blocked.Length];
        var distances = new byte[_headerSize + (_distances.Length * sizeof(short))];
        foreach (var file in (byte[][])[cells, distances])
        {
            BinaryPrimitives.WriteInt32LittleEndian(file, Width);
            BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), Height);
        }
        MemoryMarshal.AsBytes(_blocked.AsSpan()).CopyTo(cells.AsSpan(_headerSize));
        MemoryMarshal.AsBytes(_distances.AsSpan()).CopyTo(distances.AsSpan(_headerSize));
        return (cells, distances);
    }

    /// <summary>Whether a cell is blocked. Cells outside the map always are.</summary>
    public bool IsBlocked(int x, int y) => (uint)x >= (uint)Width || (uint)y >= (uint)Height || _blocked[(y * Width) + x];

    /// <summary>
    /// Returns the number of steps from a cell to the next cell where a shortest path may turn. If there is no such cell,
    /// returns minus the number of free cells before the next obstacle.
    /// </summary>
    internal int GetDistance(int cell, int direction) => _distances[(cell * Direction.Count) + direction];

    /// <summary>Computes the distances of all cells in one direction. Each depends on the distance of the next cell, so the farthest cells come first.</summary>
    private void MeasureDistances(int direction)
    {
        var (stepX, stepY) = (Direction.X(direction), Direction.Y(direction));
        for (var row = 0; row < Height; row++)
        {
            var y = stepY > 0 ? Height - 1 - row : row;
            for (var column = 0; column < Width; column++)
            {
                var x = stepX > 0 ? Width - 1 - column : column;
                if (!CanStep(x, y, direction))
                {
                    continue;
                }
                var next = ((y + stepY) * Width) + x + stepX;
                var nextDistance = GetDistance(next, direction);
                var canTurnAtNext = Direction.IsDiagonal(direction)
                    ? GetDistance(next, direction - 1) > 0 || GetDistance(next, (direction + 1) & 7) > 0
                    : HasForcedNeighbour(x, y, direction, 2) || HasForcedNeighbour(x, y, direction, -2);
                var distance = nextDistance > 0 ? nextDistance + 1 : nextDistance - 1;
                _distances[(((y * Width) + x) * Direction.Count) + direction] = (short)(canTurnAtNext ? 1 : distance);
            }
        }
    }

    /// <summary>Whether a step to the next cell is free. For a diagonal step, both cells beside it must be free as well.</summary>
    private bool CanStep(int x, int y, int direction)
    {
        var (nextX, nextY) = (x + Direction.X(direction), y + Direction.Y(direction));
        return !IsBlocked(x, y) && !IsBlocked(nextX, nextY) && !IsBlocked(nextX, y) && !IsBlocked(x, nextY);
    }

    /// <summary>
    /// Whether the cell beside this cell is blocked, and the cell beside the next cell is free. A path may then turn to the free cell, which is called
    /// a forced neighbour.
    /// </summary>
    /// <param name="side">2 for the cell to the left of the direction, -2 for the cell to the right.</param>
    private bool HasForcedNeighbour(int x, int y, int direction, int side)
    {
        var (besideX, besideY) = (x + Direction.X(direction + side), y + Direction.Y(direction + side));
        return IsBlocked(besideX, besideY) && !IsBlocked(besideX + Direction.X(direction), besideY + Direction.Y(direction));
    }

    /// <summary>Whether all distances end inside the map. In a damaged file, some may lead out of it.</summary>
    private bool AreDistancesInside()
    {
        for (var i = 0; i < _distances.Length; i++)
        {
            var (cell, direction, steps) = (i / Direction.Count, i % Direction.Count, Math.Abs((int)_distances[i]));
            var (x, y) = ((cell % Width) + (steps * Direction.X(direction)), (cell / Width) + (steps * Direction.Y(direction)));
            if ((uint)x >= (uint)Width || (uint)y >= (uint)Height)
            {
                return false;
            }
        }
        return true;
    }
}

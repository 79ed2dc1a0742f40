using System.Collections;
using System.Runtime.InteropServices;
using Vantor.Game.WorldMap;

namespace Vantor.DevTools;

/// <summary>Marks the blocked cells of the game server's map on the client's world map, so that developers can compare both.</summary>
public sealed class TestServerObstaclesView : Component
{
    /// <summary>Bytes before the first cell of the file.</summary>
    private const int _headerSize = 8;

    /// <summary>Bytes of each cell of the file.</summary>
    private const int _recordSize = 4;

    /// <summary>The marks on the blocked cells: flat squares, although the methods call them cubes.</summary>
    private readonly List<SceneObject> caches = [];

    /// <summary>Whether each cell is free, by the index width * y + x.</summary>
    public static bool[] obstacleFlags { get; private set; } = [];

    /// <summary>Width of the server's map in cells; 0 until it is loaded.</summary>
    public static int width { get; private set; }

    /// <summary>Height of the server's map in cells; 0 until it is loaded.</summary>
    public static int height { get; private set; }

    /// <summary>Number of blocked cells.</summary>
    public static int obstaclesSize { get; private set; }

    /// <summary>Loads the server's map. Returns false and logs a warning if the file is missing or damaged.</summary>
    public static bool ReadObstaclesData()
    {
        var asset = AssetBundleLoader.GetInstance().SyncLoadAsset<TextAsset>(ABResourcesFolder.GetInstance().game.WorldMap.TestServerData.MapObstacles_txt);
        if (asset != null && Read(asset.Bytes))
        {
            Log.Info($"已加载障碍物地图文件 宽:{width} 高:{height},障碍点数:{obstaclesSize}"); // "The map of obstacles was loaded, with its width, its height and the number of obstacles."
            return true;
        }
        Log.Warning("MapObstacles.txt is missing or damaged.");
        return false;
    }

    /// <summary>
    /// Reads a file with the width and height of the map, the number of blocked cells, and the x and y of each. Returns false
    /// if it is damaged.
    /// </summary>
    public static bool Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < _headerSize)
        {
            return false;
        }
        var size = MemoryMarshal.Cast<byte, short>(file[..4]);
        var count = MemoryMarshal.Read<int>(file[4..]);
        var (columns, rows) = (size[0], size[1]);
        if (columns <= 0 || rows <= 0 || count < 0 || file.Length - _headerSize < (long)count * _recordSize)
        {
            return false;
        }
        var flags = new bool[columns * rows];
        Array.Fill(flags, true);
        var cells = MemoryMarshal.Cast<byte, short>(file.Slice(_headerSize, count * _recordSize));
        for (var i = 0; i < cells.Length; i += 2)
        {
            var (x, y) = (cells[i], cells[i + 1]);
            if (x < 0 || y < 0 || x >= columns || y >= rows)
            {
                return false;
            }
            flags[(columns * y) + x] = false;
        }
        (width, height, obstaclesSize, obstacleFlags) = (columns, rows, count, flags);
        return true;
    }

    public bool IsShown => caches.Count > 0;

    /// <summary>Removes all marks.</summary>
    public void RemoveCubes()
    {
        StopRoutines();
        caches.ForEach(static mark => Destroy(mark));
        caches.Clear();
    }

    /// <summary>Loads the server's map and marks its blocked cells. Does nothing before the first map was created.</summary>
    public void CreateCubes()
    {
        if (WorldMapSystem.Instance.currentMap != null && ReadObstaclesData())
        {
            StartRoutine(CreateCube()); // creates all marks
        }
    }

    /// <summary>Marks the blocked cells, one row in each frame.</summary>
    private IEnumerator CreateCube()
    {
        var map = WorldMapSystem.Instance.currentMap!;
        var material = new Material(Shader.Find("Unlit")!) { Color = Color.Parse("#F04F43") };
        for (var index = 0; index < obstacleFlags.Length; index++)
        {
            if (!obstacleFlags[index])
            {
                caches.Add(Mark(map, (index % width, index / width), material, Transform));
            }
            if (index % width == 0)
            {
                yield return null;
            }
        }
    }

    /// <summary>Creates a mark that covers a cell.</summary>
    internal static SceneObject Mark(MapBase map, Vector2Int cell, Material material, Transform parent)
    {
        const float shareOfCell = 0.95f; // leaves a gap between the marks
        var mark = new SceneObject("Mark", new Transform(), parent);
        mark.Transform.Position = map.GetCellCenterClientWorldPosByCellPos(cell) + Vector3.UnitY;
        mark.Transform.LocalEulerAngles = new Vector3(90, 45, 0); // flat on the ground, and turned like the cells
        mark.Transform.LocalScale = new Vector3(map.data.diamondLayoutGridData.cellSize * shareOfCell);
        var shape = mark.AddComponent<MeshRenderer>();
        shape.Mesh = Mesh.Quad;
        shape.SharedMaterial = material;
        return mark;
    }
}

using Vantor.Game.Map;

namespace Vantor.DevTools.Dungeons;

/// <content>Where plots can stand: on free cells, with at least two cells of one side at others. A plot's place is its first cell.</content>
public sealed partial class DungeonEditor
{
    /// <summary>The usable cells end here.</summary>
    public static readonly Vector2 MapSize = new(58, 58);

    /// <summary>What the cells of the core are called, whatever stands there.</summary>
    private static readonly string _core = GridName.Of(BaseGrid.CenterCell, BaseGrid.CenterCell);

    private static BaseGrid Grid => MapData.GetInstance().interiorGrid;

    /// <summary>The first cell of a plot whose middle lies below a point.</summary>
    public static Vector2 GetGridPos(Vector3 _pos, Vector2 _size)
    {
        const float cells = 0.6666f;
        return new(MathF.Round((_pos.X * cells) - (_size.X * 0.5f)), MathF.Round((_pos.Z * cells) - (_size.Y * 0.5f)));
    }

    /// <summary>The middle of a plot in the world.</summary>
    public static Vector3 GetRealPos(Vector2 _gridPos, Vector2 _size)
    {
        var middle = (_gridPos + (_size * 0.5f)) * BaseGrid.CellSize;
        return new(middle.X, 0, middle.Y);
    }

    /// <summary>Width and height in cells.</summary>
    public static Vector2 GetBuildingSize(DungeonBuildingInfo building) => SizeOf(building.BuildingID);

    /// <param name="lianBool">The rest keeps together without the plot. If not, it may stand nowhere.</param>
    public static bool IsCanPlace(Vector2 pos, Vector2 buildingSize, bool lianBool) =>
        lianBool && pos.X >= 1 && pos.Y >= 1 && pos.X + buildingSize.X <= MapSize.X && pos.Y + buildingSize.Y <= MapSize.Y && Grid.MayStand(pos, buildingSize);

    /// <summary>The same for a plot that is new.</summary>
    public static bool IsConnectToCore(Vector2 pos, Vector2 buildingSize, bool lianBool) => IsCanPlace(pos, buildingSize, lianBool);

    /// <summary>The first place for a new plot, looked for around the core on odd cells; the core's own when there is none.</summary>
    public static Vector2 GetPlacePos(Vector2 _plotSize)
    {
        const int farthest = 29;
        const int center = BaseGrid.CenterCell;
        for (var reach = 1; reach <= farthest; reach++)
        {
            for (var x = center - reach; x < center + reach; x++)
            {
                for (var y = center - reach; y < center + reach; y++)
                {
                    if (x % 2 == 1 && y % 2 == 1 && IsConnectToCore(new(x, y), _plotSize, true))
                    {
                        return new(x, y);
                    }
                }
            }
        }
        return new(center);
    }

    /// <summary>Whether one can walk from a plot to the core over plots that touch. Without neighbours only the core itself is there.</summary>
    /// <param name="mData">The plot's first cell.</param>
    public static bool IsConnection(MapGridData mData)
    {
        if (mData.buildingID == BaseGrid.CoreId)
        {
            return true;
        }
        var reached = new List<MapGridData> { mData };
        for (var i = 0; i < reached.Count; i++)
        {
            if (reached[i].buildingID == 0)
            {
                continue;
            }
            foreach (var next in Neighbours(new(reached[i].posX, reached[i].posY), SizeOf(reached[i].buildingID)))
            {
                if (next.buildingName == _core)
                {
                    return true;
                }
                if (reached.Exists(known => known.buildingName == next.buildingName))
                {
                    continue;
                }
                if (next.buildingID == BaseGrid.CoreId)
                {
                    return true;
                }
                reached.Add(next);
            }
        }
        return false;
    }

    /// <summary>The first cells of the plots that touch a place.</summary>
    private static List<MapGridData> Neighbours(Vector2 pos, Vector2 size)
    {
        var found = new List<MapGridData>();
        foreach (var side in Footprint.At(pos, size).Sides)
        {
            foreach (var cell in Grid.Touching(side))
            {
                if (!found.Exists(known => known.buildingName == cell.buildingName) && GridName.TryRead(cell.buildingName, out var x, out var y))
                {
                    found.Add(Grid.Cells[x, y]);
                }
            }
        }
        return found;
    }

    private static Vector2 SizeOf(int building) => SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(building) is { } info ? new(info.Width, info.Height) : Vector2.One;
}

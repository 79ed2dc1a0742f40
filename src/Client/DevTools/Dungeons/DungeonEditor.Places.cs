using Vantor.Game.Map;

namespace Vantor.DevTools.Dungeons;

/// <content>
/// The rules for where a plot can stand. In this editor, a plot is a building with the ground below it. A plot needs free cells, and at least
/// two cells along one of its sides must touch other plots. The position of a plot is its first cell: the corner with the smallest coordinates.
/// </content>
public sealed partial class DungeonEditor
{
    /// <summary>The first column and row after the usable ones, which are 1 to 57. On players' islands, 58 can also be usable.</summary>
    public static readonly Vector2 MapSize = new(58, 58);

    /// <summary>The kind of building for the core in its original look. Other looks are other kinds.</summary>
    internal const int CoreKind = 1;

    /// <summary>Id of the core's plot.</summary>
    internal const int CorePlotId = 1;

    /// <summary>The <see cref="MapGridData.buildingName"/> of all cells that belong to the building in the middle.</summary>
    private static readonly string _middleBuilding = GridName.Of(BaseGrid.CoreFirstCell, BaseGrid.CoreFirstCell);

    private static BaseGrid Grid => MapData.GetInstance().interiorGrid;

    /// <summary>Returns the first cell of a plot whose middle is at a point of the world.</summary>
    public static Vector2 GetGridPos(Vector3 _pos, Vector2 _size)
    {
        const float cellsPerWorldUnit = 0.6666f;
        return new(MathF.Round((_pos.X * cellsPerWorldUnit) - (_size.X * 0.5f)), MathF.Round((_pos.Z * cellsPerWorldUnit) - (_size.Y * 0.5f)));
    }

    /// <summary>Returns the middle of a plot in the world.</summary>
    public static Vector3 GetRealPos(Vector2 _gridPos, Vector2 _size)
    {
        var middle = (_gridPos + (_size * 0.5f)) * BaseGrid.CellSize;
        return new(middle.X, 0, middle.Y);
    }

    /// <summary>Returns the width and height of a building in cells.</summary>
    public static Vector2 GetBuildingSize(DungeonBuildingInfo building) => SizeOf(building.BuildingID);

    /// <summary>Whether a plot can be placed with its first cell at a position.</summary>
    /// <param name="lianBool">Whether all other plots stay connected to the core without this plot. Always true for a new plot.</param>
    public static bool IsCanPlace(Vector2 pos, Vector2 buildingSize, bool lianBool) =>
        lianBool && pos.X >= 1 && pos.Y >= 1 && pos.X + buildingSize.X <= MapSize.X && pos.Y + buildingSize.Y <= MapSize.Y &&
        Grid.CanPlace(pos, buildingSize);

    /// <summary>Whether a new plot can be placed at a position, like <see cref="IsCanPlace"/>. Despite its name, doesn't check the way to the core.</summary>
    public static bool IsConnectToCore(Vector2 pos, Vector2 buildingSize, bool lianBool = true) =>
        IsCanPlace(pos, buildingSize, lianBool);

    /// <summary>Returns the first cell for a new plot, as near to the core as possible; the core's first cell if the plot fits nowhere.</summary>
    public static Vector2 GetPlacePos(Vector2 _plotSize)
    {
        const int farthest = 29;
        const int center = BaseGrid.CoreFirstCell;
        for (var distance = 1; distance <= farthest; distance++)
        {
            for (var x = center - distance; x < center + distance; x++)
            {
                for (var y = center - distance; y < center + distance; y++)
                {
                    if (x % 2 == 1 && y % 2 == 1 && IsConnectToCore(new(x, y), _plotSize)) // buildings always begin at odd coordinates
                    {
                        return new(x, y);
                    }
                }
            }
        }
        return new(center);
    }

    /// <summary>Whether a plot is connected to the core by plots that touch each other.</summary>
    /// <param name="mData">First cell of the plot.</param>
    public static bool IsConnection(MapGridData mData)
    {
        if (IsCore(mData))
        {
            return true;
        }
        var reached = new List<MapGridData> { mData };
        for (var i = 0; i < reached.Count; i++)
        {
            if (reached[i].buildingID == 0) // an empty cell
            {
                continue;
            }
            foreach (var next in Neighbours(new(reached[i].posX, reached[i].posY), SizeOf(reached[i].buildingID)))
            {
                if (IsCore(next))
                {
                    return true;
                }
                if (!reached.Exists(known => known.buildingName == next.buildingName))
                {
                    reached.Add(next);
                }
            }
        }
        return false;
    }

    private static bool IsCore(MapGridData cell) => cell.buildingName == _middleBuilding || cell.buildingID == CoreKind;

    /// <summary>Returns the first cell of each plot that touches a plot with this position and size.</summary>
    private static List<MapGridData> Neighbours(Vector2 pos, Vector2 size)
    {
        var found = new List<MapGridData>();
        foreach (var side in Footprint.At(pos, size).Sides)
        {
            foreach (var cell in Grid.GetTouchingCells(side))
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

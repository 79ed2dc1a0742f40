using Vantor.Sys.WorldMap.Data;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests positions, paths and ids on the world map.</summary>
public sealed class PositionTests
{
    /// <summary>Length of a cell's sides, in units of the scene.</summary>
    private const int _cellSize = 99;

    // Size of the map, counted in diagonals of a cell.
    private const int _width = 200;
    private const int _height = 150;

    /// <summary>The map's grid of cells. It is turned by 45 degrees against the map.</summary>
    private readonly DiamondLayoutGridData _grid = new(_cellSize, _width, _height);

    [Fact]
    public void Cells_convert_to_positions_and_back()
    {
        Assert.Equal(_width + _height, _grid.cellResoX); // the grid is a turned square around the whole map
        for (var x = 0; x < _grid.cellResoX; x++)
        {
            for (var y = 0; y < _grid.cellResoY; y++)
            {
                var server = _grid.GetServerWorldPosByHomePos(x, y); // HomePos is the cell
                Assert.Equal(new Vector2Int(x, y), _grid.GetCellPosByServerWorldPos(server.x, server.y));
                Assert.Equal(new Vector2Int(x, y), _grid.GetCellPosByClientWorldPos(_grid.GetCenterWorldPosByCellPos(x, y)));
                Assert.Equal(server, _grid.GetServerWorldPosByClientWorldPos(_grid.GetClientWorldPosByServerWorldPos(server.x, server.y)));
            }
        }
    }

    [Fact]
    public void Grid_starts_beside_the_map_and_allows_negative_cells()
    {
        // A corner of the map is at the scene's origin.
        AssertNear(Vector3.Normalize(new Vector3(-1, 0, 1)) * (_cellSize * _height), _grid.beginWorldPos);
        AssertNear(Vector3.Zero, _grid.GetCellBeginWorldPosByCellPos(_height, 0));
        Assert.Equal(new Vector2Int(-1, 0), _grid.GetCellPosByServerWorldPos(-1, _cellSize - 1));
        Assert.Equal(new Vector2Int(-1, 1), _grid.GetCellPosByClientWorldPos(_grid.beginWorldPos - DiamondLayoutGridData.axisX + (DiamondLayoutGridData.axisY * 100)));
    }

    /// <summary>
    /// A march is the movement of an island or a monster on the world map. Its attachment says what happens on arrival. Packed, the attachment has a flag
    /// in the lower 16 bits and a value in the upper ones.
    /// </summary>
    [Theory]
    [InlineData(65543, EPathSource.ToTransferNpc, 1)]
    [InlineData(-65533, EPathSource.ToHome, -1)]
    [InlineData(458755, EPathSource.ToHome, 7)]
    public void March_attachment_packs_into_one_number(int packed, EPathSource flag, int value)
    {
        var attachment = new PathData.ArrivedAttachment(flag, value);
        Assert.Equal(packed, attachment.Pack());
        Assert.Equal(attachment, PathData.ArrivedAttachment.Unpack(packed));
    }

    [Fact]
    public void Path_corners_are_rounded_between_two_long_segments()
    {
        List<Vector2> path = [new(0, 0), new(100, 0), new(100, 100), new(130, 100), new(130, 400)];
        Game.WorldMap.Common.SmoothLine(path, smooth_distance: 20, iterate: 0, iterated_times: 0);
        Assert.Equal([new(0, 0), new(80, 0), new(100, 20), new(100, 100), new(130, 100), new(130, 400)], path);

        // Rounds the corners at a distance of 20, and then twice more (iterate), at distances of 10 and 5.
        Game.WorldMap.Common.SmoothLine(path, smooth_distance: 20, iterate: 2, iterated_times: 0);
        Assert.True(path.Count > 8);
        Assert.Equal((new Vector2(0, 0), new Vector2(130, 400)), (path[0], path[^1]));
    }

    [Fact]
    public void New_ids_skip_existing_ones()
    {
        var map = new WorldMapData();
        map.AddExistedId(2);
        Assert.Equal((1ul, 1ul), (map.GetVaildId(), map.GetVaildId())); // the id stays free until it is added
        map.AddExistedId(1);
        Assert.Equal(3ul, map.GetVaildId());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(64)]
    public void Invalid_map_data_is_rejected(int length) => Assert.False(new WorldMapData().ReadData(new BinaryReader(new MemoryStream(new byte[length]))));

    private static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.1f, $"{actual}, not {expected}");
}

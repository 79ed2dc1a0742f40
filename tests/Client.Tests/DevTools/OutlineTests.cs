using System.Buffers.Binary;
using Utils.Algorithm.ConcaveHull;
using Vantor.DevTools;
using Vantor.Game.Map;
using Vantor.Tests.UI;

namespace Vantor.Tests.DevTools;

/// <summary>Tests the outlines that the developer tools draw around groups of cells, and how they read a map of blocked cells.</summary>
public sealed class OutlineTests
{
    /// <summary>Finds the hull around four cells that form an L.</summary>
    [Theory]
    [InlineData(0.5, 6)] // the hull fits loosely
    [InlineData(-0.5, 10)] // the hull fits closely: it has all ten corners of the cells
    public void Concavity_determines_how_closely_the_hull_fits(double concavity, int edges)
    {
        var corners = new HashSet<(double X, double Y)>();
        foreach (var (x, y) in ((int, int)[])[(0, 0), (1, 0), (0, 1), (0, 2)])
        {
            corners.UnionWith([(x + 0.5, y + 0.5), (x - 0.5, y + 0.5), (x - 0.5, y - 0.5), (x + 0.5, y - 0.5)]);
        }
        var hull = new Hull();
        hull.setConvHull([.. corners.Select(static (corner, id) => new Node(corner.X, corner.Y, id))]);
        hull.setConcaveHull(concavity, scaleFactor: 1, isSquareGrid: true);
        Assert.Equal(edges, hull.hull_concave_edges.Count);
    }

    [Fact]
    public void Points_on_a_line_have_no_hull()
    {
        var hull = new Hull();
        hull.setConvHull([new(0, 0, 0), new(1, 1, 1), new(2, 2, 2)]);
        hull.setConcaveHull(concavity: 0, scaleFactor: 0, isSquareGrid: false);
        Assert.Empty(hull.hull_concave_edges);
    }

    [Fact]
    public void Island_border_follows_the_cells_of_its_buildings()
    {
        const int tower = 40;
        using var stage = new Stage();
        Stage.LoadTables();
        var mapData = MapData.GetInstance();
        mapData.GridInit(0); // clears the player's island
        foreach (var (id, x, y) in ((int, short, short)[])[(2, 10, 10), (3, 14, 10), (4, 10, 14), (5, 18, 14)])
        {
            mapData.SetGlLs(id, tower, x, y, statue: 0, level: 0, size: new(4), NoBlock: 0); // puts a building on the player's island
        }
        var border = new SceneObject("Border").AddComponent<TestRectilinearBorder>();
        Assert.Equal([(10, 10), (14, 10), (18, 10), (18, 14), (22, 14), (22, 18), (18, 18), (18, 14), (14, 14), (14, 18), (10, 18), (10, 14), (10, 10)], border.Border.Select(static point => (point.x, point.y)));
        border.DrawNeighbours(0); // the neighbours above and on the right
        Assert.Equal(border.Border.Count - 1 + 2, Scene.FindAll<LineRenderer>().Count);
    }

    [Fact]
    public void Damaged_obstacle_map_is_refused()
    {
        // A map of 3 x 2 cells, in which the cell (1, 1) is blocked: width, height, number of blocked cells, and the x and y of each.
        var file = new byte[12];
        BinaryPrimitives.WriteInt16LittleEndian(file, 3);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(2), 2);
        file[4] = 1;
        file[8] = file[10] = 1;
        Assert.True(TestServerObstaclesView.Read(file));
        // Despite their name, obstacleFlags are true for free cells. Only cell 4 is blocked, which is (1, 1).
        Assert.Equal([4], Enumerable.Range(0, 6).Where(static cell => !TestServerObstaclesView.obstacleFlags[cell]));
        Assert.False(TestServerObstaclesView.Read(file.AsSpan(..11)));
        file[8] = 3; // lies outside of the map
        Assert.False(TestServerObstaclesView.Read(file));
    }
}

using Vantor.Tests.UI;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the fog over the parts of the world map that the player hasn't explored.</summary>
public sealed class FogTests
{
    [Fact]
    public void Explored_cells_are_remembered()
    {
        var explored = Map().exploredData;
        // A cell of the fog is half as wide as a cell of the map. The map has 3 by 2 chunks, each with 20 by 20 cells of the fog.
        Assert.Equal((50f, 3, 2), (explored.CellSize, explored.chunkResoX, explored.chunkResoZ));
        var position = new Vector3(2999, 0, 10);
        Assert.True(explored.SetExplored(position, true));
        Assert.False(explored.SetExplored(position, true));
        Assert.True(explored.GetExplored(position));
        Assert.False(explored.GetExplored(position - new Vector3(50, 0, 0)));
        Assert.False(explored.SetExplored(new Vector3(3001, 0, 10), true)); // beyond the map
        Assert.True(explored.SetExplored(position, false));
        Assert.False(explored.GetExplored(position));
    }

    [Fact]
    public void Neighbour_cells_are_found_across_chunk_borders()
    {
        var map = Map();
        map.exploredData.SetExplored(new Vector3(1010, 0, 1010), true); // the first cell of chunk (1, 1)
        var corner = (TerrainChunkData)map.terrainLayerData.GetChunkDataUnClamped((0, 0))!;
        // Relative to the chunk in the corner, whose cells have the numbers 0 to 19 on both axes.
        Assert.Equal([true, false, false], new[] { (20, 20), (19, 20), (-1, 0) }.Select(cell => FogOfWarLogic.GetNeighbourChunkExplored(map, corner, cell.Item1, cell.Item2)));
        // A pixel of the fog's texture shows a cell, so a chunk has 20 by 20 pixels.
        Assert.Equal((7, 5), FogOfWarLogic.GetChunkIndexByPixelPos(start: (3, 4), px: 99, py: 20));
    }

    /// <summary>Six places on the map have a fog of their own. Elsewhere, the fog has its base values.</summary>
    [Theory]
    [InlineData(4794, 9940, 0.25f, 100)] // in the middle of a place
    [InlineData(4794, 9940 + 10, 0.375f, 300)] // half way to the end of its influence
    [InlineData(0, 0, 0.5f, 500)]
    public void Fog_colour_and_height_change_near_a_place(float x, float z, float red, float high)
    {
        using var stage = new Stage();
        var map = new SceneObject("map");
        var environment = map.AddComponent<MultyiPlayerDynamicEnv>();
        (environment.ColorBase, environment.FogHightValueBase, environment.Player) = (new Color(0.5f, 0, 0), 500, new SceneObject("home").Transform);
        (environment.Colors[2], environment.FogHightValues[2]) = (new Color(0.25f, 0, 0), 100); // the values of the place at 4794, 9940
        environment.Player.Position = new Vector3(x, 0, z);
        stage.Pass(0.1);
        Assert.Equal((red, high), (Shader.Globals.GetColor("_FogColor").R, Shader.Globals.GetFloat("_FogHigh")));
    }

    private static WorldMapData Map()
    {
        var map = new WorldMapData();
        map.Init(cellSize: 100, width: 30, height: 20);
        return map;
    }
}

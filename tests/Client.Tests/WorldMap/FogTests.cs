using Vantor.Tests.UI;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the fog over the parts of the world map that the player hasn't explored.</summary>
public sealed class FogTests
{
    [Fact]
    public void Explored_cells_are_remembered()
    {
        var explored = CreateMap().exploredData;
        // The map has 30 by 20 cells. The fog's cells are half as wide, so there are 60 by 40. A chunk has 20 by 20 of the fog's cells.
        Assert.Equal((50f, 3, 2), (explored.CellSize, explored.chunkResoX, explored.chunkResoZ));
        var position = new Vector3(2999, 0, 10);
        Assert.True(explored.SetExplored(position, true));
        Assert.False(explored.SetExplored(position, true)); // changes nothing
        Assert.True(explored.GetExplored(position));
        Assert.False(explored.GetExplored(position - new Vector3(50, 0, 0))); // the next cell
        Assert.False(explored.SetExplored(new Vector3(3001, 0, 10), true)); // beyond the map
        Assert.True(explored.SetExplored(position, false));
        Assert.False(explored.GetExplored(position));
    }

    [Fact]
    public void Neighbour_cells_are_found_across_chunk_borders()
    {
        var map = CreateMap();
        map.exploredData.SetExplored(new Vector3(1010, 0, 1010), true); // the first cell of chunk (1, 1)
        var firstChunk = (TerrainChunkData)map.terrainLayerData.GetChunkDataUnClamped((0, 0))!;
        // On both axes, the first chunk has the cells 0 to 19. Cell 20 is in the next chunk, and cell -1 is outside the map.
        Assert.Equal([true, false, false], ((Vector2Int[])[(20, 20), (19, 20), (-1, 0)]).Select(cell => FogOfWarLogic.GetNeighbourChunkExplored(map, firstChunk, cell.x, cell.y)));
        // The fog's texture has a pixel for each cell, so 20 by 20 for each chunk. Its first pixel lies in the chunk "start".
        Assert.Equal((7, 5), FogOfWarLogic.GetChunkIndexByPixelPos(start: (3, 4), px: 99, py: 20));
    }

    /// <summary>Six places on the map have their own fog. Farther away, their fog changes into the normal fog.</summary>
    [Theory]
    [InlineData(4794, 9940, 0, 100)] // at one of the six places
    [InlineData(4794, 9940 + 10, 0.5f, 300)] // 10 units away, where half of the change is done
    [InlineData(0, 0, 1, 500)] // far from all six places
    public void Fog_colour_and_height_change_near_a_place(float x, float z, float red, float height)
    {
        using var stage = new Stage();
        // The third place, at 4794, 9940, has its own values.
        var map = new ModelReader(static _ => null).Parse("map", """
            <Model><Add component="MultyiPlayerDynamicEnv" ColorBase="#FF0000" FogHightValueBase="500" ColorC="#000000" FogHightValueC="100"/></Model>
            """).Create();
        var environment = map.GetComponent<MultyiPlayerDynamicEnv>()!;
        environment.Player = new SceneObject("island").Transform;
        environment.Player.Position = new Vector3(x, 0, z);
        stage.Pass(0.1);
        Assert.Equal((red, height), (Shader.Globals.GetColor("_FogColor").R, Shader.Globals.GetFloat("_FogHigh")));
    }

    private static WorldMapData CreateMap()
    {
        var map = new WorldMapData();
        map.Init(cellSize: 100, width: 30, height: 20);
        return map;
    }
}

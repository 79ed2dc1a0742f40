namespace Vantor.Game.WorldMap;

/// <summary>The sea, and the land that only stands in it.</summary>
public sealed class TerrainLayerData(WorldMapData mapData, float chunkSize) : LayerData(mapData, chunkSize);

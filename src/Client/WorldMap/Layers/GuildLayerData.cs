namespace Vantor.Game.WorldMap;

/// <summary>The data of the layer with the guilds' territories.</summary>
public sealed class GuildLayerData(WorldMapData mapData, float chunkSize) : LayerData(mapData, chunkSize, EUnitType.Guild);

namespace Vantor.Game.WorldMap;

public sealed class GuildLayerData(WorldMapData mapData, float chunkSize) : LayerData(mapData, chunkSize, EUnitType.Guild);

namespace Vantor.Game.WorldMap;

/// <summary>The records of guilds' territories.</summary>
public sealed class GuildLayerData(WorldMapData mapData, float chunkSize) : LayerData(mapData, chunkSize, EUnitType.Guild);

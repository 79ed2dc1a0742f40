namespace Vantor.Game.WorldMap;

/// <summary>Where a guild fights its boss.</summary>
public sealed class GuildBossMap : MapBase;

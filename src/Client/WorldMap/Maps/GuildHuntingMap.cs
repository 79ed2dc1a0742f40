namespace Vantor.Game.WorldMap;

/// <summary>Where a guild hunts.</summary>
public sealed class GuildHuntingMap : MapBase;

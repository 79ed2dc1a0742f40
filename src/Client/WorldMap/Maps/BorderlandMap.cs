namespace Vantor.Game.WorldMap;

/// <summary>The borderland.</summary>
public sealed class BorderlandMap : MapBase;

namespace Vantor.Game.WorldMap;

/// <summary>The tutorial's map.</summary>
public sealed class NewGuideMap : MapBase;

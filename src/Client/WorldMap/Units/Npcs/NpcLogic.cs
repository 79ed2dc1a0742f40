namespace Vantor.Game.WorldMap;

/// <summary>A person who is just there.</summary>
public sealed class NpcLogic : UnitLogic;

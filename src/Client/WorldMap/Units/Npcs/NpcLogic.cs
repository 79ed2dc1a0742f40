namespace Vantor.Game.WorldMap;

/// <summary>The logic of an NPC that does nothing.</summary>
public sealed class NpcLogic : UnitLogic;

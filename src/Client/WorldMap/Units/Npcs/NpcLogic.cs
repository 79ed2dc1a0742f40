namespace Vantor.Game.WorldMap;

/// <summary>The logic of an ordinary NPC, which stays in its place and doesn't act.</summary>
public sealed class NpcLogic : UnitLogic;

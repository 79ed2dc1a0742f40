namespace Vantor.Game.WorldMap;

/// <summary>The logic of a monster that only this player can see and attack. The map never shows it attacking.</summary>
public sealed class PrivateMonsterLogic : UnitLogic;

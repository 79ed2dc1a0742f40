namespace Vantor.Game.WorldMap;

/// <summary>The logic of a monster that only this client shows. It never shows an attack, since no other player can attack it.</summary>
public sealed class PrivateMonsterLogic : UnitLogic;

namespace Vantor.Game.WorldMap;

/// <summary>The logic of a monster that only this client shows. It has no attack to show, since no other player can fight it.</summary>
public sealed class PrivateMonsterLogic : UnitLogic;

namespace Vantor.Game.WorldMap;

/// <summary>Only this client shows it, so nobody is seen to fight it.</summary>
public sealed class PrivateMonsterLogic : UnitLogic;

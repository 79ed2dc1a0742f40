namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that the server reports.</summary>
public abstract class DynamicMonsterData : MonsterData;

namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that the server reports. Monsters that the client creates itself have a <see cref="LocalMonsterData"/>.</summary>
public abstract class DynamicMonsterData : MonsterData;

namespace Vantor.Game.WorldMap;

/// <summary>A monster of which the server tells.</summary>
public abstract class DynamicMonsterData : MonsterData;

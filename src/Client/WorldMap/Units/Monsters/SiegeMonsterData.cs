namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that marches against NPCs of the world map during a siege, or of a monster in a guild's hunt.</summary>
public sealed class SiegeMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.SiegeMonster;
}

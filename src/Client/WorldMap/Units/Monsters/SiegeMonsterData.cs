namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster in a siege or in a guild's hunt.</summary>
public sealed class SiegeMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.SiegeMonster;
}

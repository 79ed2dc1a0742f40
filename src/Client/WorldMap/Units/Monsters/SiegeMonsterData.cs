namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that marches against the map's NPCs during a siege.</summary>
public sealed class SiegeMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.SiegeMonster;
}

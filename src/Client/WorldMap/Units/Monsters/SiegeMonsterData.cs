namespace Vantor.Game.WorldMap;

/// <summary>A monster that marches against the people of the map while a siege lasts.</summary>
public sealed class SiegeMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.SiegeMonster;
}

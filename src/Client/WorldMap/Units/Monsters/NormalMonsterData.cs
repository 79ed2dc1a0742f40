namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster in a team dungeon.</summary>
public sealed class NormalMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.NormalMonster;
}

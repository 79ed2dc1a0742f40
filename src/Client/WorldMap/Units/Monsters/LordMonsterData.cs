namespace Vantor.Game.WorldMap;

/// <summary>The record of a lord: a strong monster of the siege, which has guards and is attacked by many players together.</summary>
public sealed class LordMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.LordMonster;
}

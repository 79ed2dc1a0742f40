namespace Vantor.Game.WorldMap;

/// <summary>The record of a lord: a strong monster that many players attack together.</summary>
public sealed class LordMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.LordMonster;
}

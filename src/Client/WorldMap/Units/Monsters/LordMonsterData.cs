namespace Vantor.Game.WorldMap;

/// <summary>The record of a lord: a strong monster with guards, which many players attack together.</summary>
public sealed class LordMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.LordMonster;
}

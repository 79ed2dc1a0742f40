namespace Vantor.Game.WorldMap;

/// <summary>The record of a lord of the siege, who is protected by guards.</summary>
public sealed class LordMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.LordMonster;
}

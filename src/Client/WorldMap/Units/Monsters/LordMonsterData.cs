namespace Vantor.Game.WorldMap;

/// <summary>A lord of the siege, whom guards protect.</summary>
public sealed class LordMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.LordMonster;
}

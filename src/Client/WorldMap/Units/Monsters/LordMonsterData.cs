namespace Vantor.Game.WorldMap;

/// <summary>A lord of the siege, whom guards protect.</summary>
public sealed class LordMonsterData : MonsterData
{
    public override EUnitType uType => EUnitType.LordMonster;
}

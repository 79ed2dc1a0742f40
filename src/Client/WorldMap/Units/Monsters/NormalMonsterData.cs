namespace Vantor.Game.WorldMap;

/// <summary>A monster of the team dungeons.</summary>
public sealed class NormalMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.NormalMonster;
}

namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that guards a lord.</summary>
public sealed class LordGuardMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.LordGuardMonster;

    public ulong lordId { get; set; }

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        lordId = ((LordGuardMonsterData)source).lordId;
    }
}

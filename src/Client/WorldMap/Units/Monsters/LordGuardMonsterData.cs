namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that guards a lord, which is a strong monster that many players attack together.</summary>
public sealed class LordGuardMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.LordGuardMonster;

    /// <summary>Id of the guarded lord on the map.</summary>
    public ulong lordId { get; set; }

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        lordId = ((LordGuardMonsterData)source).lordId;
    }
}

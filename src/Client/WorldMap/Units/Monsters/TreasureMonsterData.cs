namespace Vantor.Game.WorldMap;

/// <summary>The record of a monster that appears when a player digs for a team's treasure, and guards it.</summary>
public sealed class TreasureMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.TreasureMonster;

    /// <summary>When the monster disappears, in seconds of the server clock.</summary>
    public long endTime { get; set; }

    /// <summary>Id of the player who dug for the treasure.</summary>
    public ulong ownerId { get; set; }

    /// <summary>Seconds until the monster disappears.</summary>
    public long destroyLeftTime => SysMgr.GetInstance().SecondsUntil(endTime);

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        var monster = (TreasureMonsterData)source;
        endTime = monster.endTime;
        ownerId = monster.ownerId;
    }
}

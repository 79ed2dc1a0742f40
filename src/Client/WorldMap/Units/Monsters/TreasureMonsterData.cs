namespace Vantor.Game.WorldMap;

/// <summary>A monster that a player's treasure map has called, for a while.</summary>
public sealed class TreasureMonsterData : DynamicMonsterData
{
    public override EUnitType uType => EUnitType.TreasureMonster;

    /// <summary>When it goes, in seconds of the server.</summary>
    public long endTime { get; set; }

    public ulong ownerId { get; set; }

    /// <summary>Seconds.</summary>
    public long destroyLeftTime => SysMgr.GetInstance().SecondsUntil(endTime);

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        var monster = (TreasureMonsterData)source;
        endTime = monster.endTime;
        ownerId = monster.ownerId;
    }
}

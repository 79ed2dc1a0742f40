using AccountMsg;

namespace Vantor.Game.WorldMap;

/// <summary>The record of an island that a treasure map has revealed. Its times are in seconds of the server clock.</summary>
public sealed class TreasureNpcData : NpcData
{
    public override EUnitType uType => EUnitType.TreasureNpc;

    /// <summary><c>TsLock</c> while the treasure can be opened, <c>TsDisable</c> when the time for this is over.</summary>
    public TREASURE_STATUS ts_status { get; set; }

    public ulong appear_at { get; set; }

    /// <summary>When the time for opening the treasure ends. Despite the name, the island only disappears at <see cref="lock_expire_at"/>.</summary>
    public ulong disappear_at { get; set; }

    /// <summary>When the island disappears.</summary>
    public ulong lock_expire_at { get; set; }

    // The following values are stored as the server sends them. Only item_id is used.
    public ulong open_at { get; set; }

    public ulong expire_at { get; set; }

    /// <summary>Id of the treasure in the table of items.</summary>
    public int item_id { get; set; }

    public int map_id { get; set; }

    public int area_id { get; set; }

    public ulong type { get; set; }

    public int sub_map_id { get; set; }

    public int sub_area_id { get; set; }

    public uint effect_npc_id { get; set; }

    public int effect_status { get; set; }

    /// <summary>Seconds until the treasure can't be opened any more.</summary>
    public long disableLeftTime => SysMgr.GetInstance().SecondsUntil(disappear_at);

    /// <summary>Seconds until the island disappears.</summary>
    public long destroyLeftTime => SysMgr.GetInstance().SecondsUntil(lock_expire_at);

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        var npc = (TreasureNpcData)source;
        ts_status = npc.ts_status;
        appear_at = npc.appear_at;
        disappear_at = npc.disappear_at;
        lock_expire_at = npc.lock_expire_at;
        open_at = npc.open_at;
        expire_at = npc.expire_at;
        item_id = npc.item_id;
        map_id = npc.map_id;
        area_id = npc.area_id;
        type = npc.type;
        sub_map_id = npc.sub_map_id;
        sub_area_id = npc.sub_area_id;
        effect_npc_id = npc.effect_npc_id;
        effect_status = npc.effect_status;
    }
}

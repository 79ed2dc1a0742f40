namespace Vantor.Game.WorldMap;

/// <summary>Somebody whom monsters besiege, and who loses his health meanwhile.</summary>
public sealed class SiegeNpcData : NpcData
{
    public override EUnitType uType => EUnitType.SiegeNpc;

    /// <summary>His health at <see cref="hpTime"/>.</summary>
    public long hp { get; set; }

    /// <summary>In seconds of the server, like the other time.</summary>
    public long hpTime { get; set; }

    /// <summary>When nothing is left of it.</summary>
    public long deathTime { get; set; }

    /// <summary>What is left of it now, while monsters attack him.</summary>
    public double currentHp
    {
        get
        {
            var lost = (double)(SysMgr.Now - hpTime) / (deathTime - hpTime);
            return lost > 0 ? hp * (1 - Math.Min(lost, 1)) : hp; // nothing is lost while no end is set
        }
    }

    public List<ulong> beAttackMonsters { get; set; } = [];

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        var npc = (SiegeNpcData)source;
        hp = npc.hp;
        hpTime = npc.hpTime;
        deathTime = npc.deathTime;
        beAttackMonsters = [.. npc.beAttackMonsters];
    }
}

namespace Vantor.Game.WorldMap;

/// <summary>The record of an NPC that monsters besiege. The NPC loses health during the attack.</summary>
public sealed class SiegeNpcData : NpcData
{
    public override EUnitType uType => EUnitType.SiegeNpc;

    /// <summary>Health at <see cref="hpTime"/>.</summary>
    public long hp { get; set; }

    /// <summary>When <see cref="hp"/> was measured, in seconds of the server clock.</summary>
    public long hpTime { get; set; }

    /// <summary>When no health will be left, in seconds of the server clock; 0 while no monster attacks.</summary>
    public long deathTime { get; set; }

    /// <summary>Current health, which decreases steadily during an attack.</summary>
    public double currentHp
    {
        get
        {
            var lostPart = (double)(SysMgr.Now - hpTime) / (deathTime - hpTime);
            return lostPart > 0 ? hp * (1 - Math.Min(lostPart, 1)) : hp; // without a time of death, no health is lost
        }
    }

    /// <summary>Ids of the monsters that attack the NPC. During the attack, the NPC shoots at the first monster in this list.</summary>
    public List<ulong> beAttackMonsters { get; init; } = [];

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        var npc = (SiegeNpcData)source;
        hp = npc.hp;
        hpTime = npc.hpTime;
        deathTime = npc.deathTime;
        ulong[] attackers = [.. npc.beAttackMonsters]; // copied first, because source can be this object
        beAttackMonsters.Clear();
        beAttackMonsters.AddRange(attackers);
    }
}

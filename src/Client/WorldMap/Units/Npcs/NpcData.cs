namespace Vantor.Game.WorldMap;

/// <summary>A person, or an island with something to find.</summary>
public abstract class NpcData : UnitData
{
    /// <summary>Its row among the people and monsters.</summary>
    public int npcId { get; set; }

    /// <summary>Degrees.</summary>
    public short rotation { get; set; }

    /// <summary>Of its model.</summary>
    public short scale { get; set; }

    public override void CloneFrom(UnitData source)
    {
        base.CloneFrom(source);
        var npc = (NpcData)source;
        npcId = npc.npcId;
        rotation = npc.rotation;
        scale = npc.scale;
    }
}

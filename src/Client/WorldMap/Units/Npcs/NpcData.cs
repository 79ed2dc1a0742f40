namespace Vantor.Game.WorldMap;

/// <summary>The record of an NPC. Treasure islands are NPCs, too.</summary>
public abstract class NpcData : UnitData
{
    /// <summary>Row id in the table of NPCs.</summary>
    public int npcId { get; set; }

    /// <summary>Rotation of the model around the vertical axis, in degrees. Only used for ordinary NPCs.</summary>
    public short rotation { get; set; }

    /// <summary>Scale of the model, where 33 is the usual size on the map. Only used for ordinary NPCs.</summary>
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

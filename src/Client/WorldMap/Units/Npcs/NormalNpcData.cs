namespace Vantor.Game.WorldMap;

/// <summary>The record of an NPC that is always on the map.</summary>
public sealed class NormalNpcData : NpcData
{
    public override EUnitType uType => EUnitType.NormalNpc;

    /// <summary>Whether the NPC's model is part of the map's background.</summary>
    public bool isStaticNPC { get; init; }
}

namespace Vantor.Game.WorldMap;

/// <summary>A person who is always there.</summary>
public sealed class NormalNpcData : NpcData
{
    public override EUnitType uType => EUnitType.NormalNpc;

    /// <summary>His model is part of the map's background.</summary>
    public bool isStaticNPC { get; init; }
}

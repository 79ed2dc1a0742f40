namespace Vantor.LocalServices;

/// <summary>A building of the player's base.</summary>
public sealed class PlacedBuilding
{
    /// <summary>Unique in the base: below 10 for those that can't be removed.</summary>
    public int IndexId { get; set; }

    /// <summary>Its kind, a row of the building table.</summary>
    public int BuildingId { get; set; }

    public int X { get; set; }

    public int Y { get; set; }

    /// <summary>Counts from 0; -1 while it is being built for the first time.</summary>
    public int Level { get; set; }

    /// <summary>When the running construction or upgrade is done, 0 for none.</summary>
    public long DoneAt { get; set; }

    /// <summary>What a producer still held when its resource was last collected.</summary>
    public long Left { get; set; }
}

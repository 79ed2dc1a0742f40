using System.Text.Json.Serialization;

namespace Vantor.LocalServices;

/// <summary>A building of the player's island.</summary>
public sealed class PlacedBuilding
{
    /// <summary>Unique index on the island. Buildings that can't be removed have indexes below 10.</summary>
    public int IndexId { get; set; }

    /// <summary>The building's kind, as row of the building table.</summary>
    public int BuildingId { get; set; }

    /// <summary>Column of the first cell, which is the corner with the smallest coordinates.</summary>
    public int X { get; set; }

    /// <summary>Row of the first cell, which is the corner with the smallest coordinates.</summary>
    public int Y { get; set; }

    /// <summary>Level, counted from 0; -1 only in the server's answer when the building can't be placed.</summary>
    public int Level { get; set; }

    /// <summary>When the current upgrade ends, in seconds of the server clock; 0 if there is none.</summary>
    public long DoneAt { get; set; }

    /// <summary>Amount that a mine or well still held after its resource was last collected.</summary>
    [JsonPropertyName("Left")] // the name in files of earlier versions
    public long Unclaimed { get; set; }
}

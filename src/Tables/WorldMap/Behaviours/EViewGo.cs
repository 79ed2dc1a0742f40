using System.Text.Json.Serialization;

namespace Vantor.Game.WorldMap;

/// <summary>The parts of a unit's model on the world map. A unit has at most one of each.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<EViewGo>))]
public enum EViewGo : byte
{
    /// <summary>The figure that stands on the island.</summary>
    Hero = 1,
    Island = 2,
    /// <summary>A guardian figure. No unit has one yet.</summary>
    GuardianGod = 3,
    Building = 4,
    /// <summary>The point from which the unit's missiles start.</summary>
    FxPoint = 5,
    /// <summary>The part that turns towards the unit's target.</summary>
    Emitter = 6,
}

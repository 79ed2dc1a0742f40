using System.Text.Json.Serialization;

namespace Vantor.Game.WorldMap;

/// <summary>The parts of a unit's view, of which it has one each.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<EViewGo>))]
public enum EViewGo : byte
{
    /// <summary>Who stands on the island.</summary>
    Hero = 1,
    Island = 2,
    GuardianGod = 3,
    Building = 4,
    /// <summary>Where its shots begin.</summary>
    FxPoint = 5,
    /// <summary>What turns towards its target.</summary>
    Emitter = 6,
}

namespace Vantor.Game.WorldMap;

/// <summary>A tap on the map: on a unit, or on the water. <c>SMT_WorldMap_Gesture_Event</c> carries it.</summary>
public sealed class GestureInfo
{
    /// <summary>0 for the water.</summary>
    public ulong id { get; set; }

    /// <summary>Of a guild's territory, the building.</summary>
    public int extraId { get; set; }

    public EGestureType gestureType { get; set; }

    public EUnitType unitType { get; set; }

    public Vector3 worldPos { get; set; }

    /// <summary>On something that only looks good. Nobody sails there: it would have gone by then.</summary>
    public bool isScenery { get; set; }

    /// <summary>Who else is there.</summary>
    public HashSet<(ulong id, EUnitType unitType)> cellUnits { get; } = [];
}

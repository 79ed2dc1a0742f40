namespace Vantor.Game.WorldMap;

/// <summary>A tap on a unit or on the water of the map, or the choice of a unit in a screen. Sent with <c>SMT_WorldMap_Gesture_Event</c>.</summary>
public sealed class GestureInfo
{
    /// <summary>Id of the tapped unit; 0 for the water.</summary>
    public ulong id { get; set; }

    /// <summary>Id of the tapped building in a guild's territory; 0 for all other units.</summary>
    public int extraId { get; set; }

    public EGestureType gestureType { get; set; }

    /// <summary>Type of the tapped unit; <c>None</c> for the water.</summary>
    public EUnitType unitType { get; set; }

    /// <summary>The tapped point or, if a unit was tapped, the position of the unit. Can be zero if the unit was chosen in a screen.</summary>
    public Vector3 worldPos { get; set; }

    /// <summary>Units at the tapped place, without the player's own island.</summary>
    public HashSet<(ulong id, EUnitType unitType)> cellUnits { get; } = [];
}

namespace Vantor.Game.WorldMap;

/// <summary>Questions about types of units.</summary>
public static partial class UnitTypeExtension
{
    /// <summary>Whether the type is one of those in <paramref name="targetType"/>, which can combine several types as flags.</summary>
    public static bool isTargetType(this EUnitType sType, EUnitType targetType) => (sType & targetType) != 0;

    /// <summary>Whether a unit is the player's own island. The unit id of an island is the id of its player.</summary>
    public static bool IsOwnIsland(this EUnitType type, ulong id) => type == EUnitType.Home && id == PlayerSys.OwnId;
}

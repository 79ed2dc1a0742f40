namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UnitLayoutInfo
{
    /// <summary>Adds the ids of the units in an area, including its borders, to a list.</summary>
    public void GetUnitsInRange(EUnitType type, Vector2Int low, Vector2Int high, List<ulong> into) => GetUnits(type, low, high, isInside: true, into);
}

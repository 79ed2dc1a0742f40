namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UnitLayoutInfo
{
    /// <summary>Adds the ids of the units in an area, including its borders, to a list.</summary>
    public void GetUnitsInRange(EUnitType type, Vector2Int low, Vector2Int high, List<ulong> into) => GetUnits(type, low, high, isInside: true, into);
}

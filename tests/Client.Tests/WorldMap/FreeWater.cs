namespace Vantor.Tests.WorldMap;

/// <summary>Finds open water on the world map. A tap there sends the player's island to this point.</summary>
internal static class FreeWater
{
    /// <summary>Distance that the point must have from all units, because a tap on a unit has other effects.</summary>
    private const float _minDistance = 150;

    /// <summary>Returns a point near an island, away from all units.</summary>
    public static Vector3 FindNear(MapBase map, Vector3 island)
    {
        Vector3[] offsets = [new(300, 0, 200), new(-300, 0, 200), new(300, 0, -200), new(-300, 0, -200), new(350, 0, 0), new(-350, 0, 0)];
        return offsets.Select(offset => island + offset).First(IsFree);

        bool IsFree(Vector3 point) =>
            Enum.GetValues<EUnitType>().SelectMany(map.data.homeLayerData.GetUnitDatas).All(unit => Vector3.Distance(unit.worldPos, point) > _minDistance);
    }
}

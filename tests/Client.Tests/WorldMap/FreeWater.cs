namespace Vantor.Tests.WorldMap;

/// <summary>Finds places on the world map that can be tapped to sail there.</summary>
internal static class FreeWater
{
    /// <summary>Returns a point near an island, away from all other units. Their positions are random, and a tap on a unit has other effects.</summary>
    public static Vector3 FindNear(MapBase map, Vector3 home) =>
        ((Vector3[])[new(300, 0, 200), new(-300, 0, 200), new(300, 0, -200), new(-300, 0, -200), new(350, 0, 0), new(-350, 0, 0)]).Select(offset => home + offset)
            .First(position => Enum.GetValues<EUnitType>().SelectMany(map.data.homeLayerData.GetUnitDatas).All(other => Vector3.Distance(other.worldPos, position) > 150));
}

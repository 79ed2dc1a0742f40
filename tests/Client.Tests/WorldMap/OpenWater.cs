namespace Vantor.Tests.WorldMap;

/// <summary>Where a player can tap on the sea.</summary>
internal static class OpenWater
{
    /// <summary>Near a home, and on nobody else or a monster: whoever taps on them doesn't sail, or goes there. Where they are is up to chance.</summary>
    public static Vector3 Near(MapBase map, Vector3 home) =>
        ((Vector3[])[new(300, 0, 200), new(-300, 0, 200), new(300, 0, -200), new(-300, 0, -200), new(350, 0, 0), new(-350, 0, 0)]).Select(way => home + way)
            .First(place => Enum.GetValues<EUnitType>().SelectMany(map.data.homeLayerData.GetUnitDatas).All(other => Vector3.Distance(other.worldPos, place) > 150));
}

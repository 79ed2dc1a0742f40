namespace Vantor.Tests.WorldMap;

/// <summary>Where a player can tap on the sea.</summary>
internal static class OpenWater
{
    /// <summary>Near a home, and not on somebody else's: whoever taps on him doesn't sail, or goes to him. Where others lie is up to chance.</summary>
    public static Vector3 Near(MapBase map, Vector3 home) =>
        ((Vector3[])[new(300, 0, 200), new(-300, 0, 200), new(300, 0, -200), new(-300, 0, -200)]).Select(way => home + way)
            .First(place => map.data.homeLayerData.GetUnitDatas(EUnitType.Home).All(other => Vector3.Distance(other.worldPos, place) > 150));
}

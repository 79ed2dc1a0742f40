using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Building;

/// <summary>
/// Decides which building takes which place when the island changes to another layout. The buildings then get new ids. Client and servers compute them
/// separately, so they must assign the buildings in the same way.
/// </summary>
public static class LayoutMatch
{
    /// <summary>Returns the building for each place, in the order of the layout; null if the player has none left of this kind.</summary>
    /// <param name="places">The kind of building at each place. All looks of the core count as one kind.</param>
    /// <param name="describe">Returns the current id and the kind of a building. Of equal buildings, the one with the lowest id comes first.</param>
    public static List<T?> Assign<T>(BuildingInfoList table, IEnumerable<int> places, IEnumerable<T> buildings, Func<T, (int Index, int Kind)> describe)
        where T : class
    {
        var unassigned = buildings.OrderBy(building => describe(building).Index)
            .GroupBy(building => Construction.KindWithoutLook(table, describe(building).Kind))
            .ToDictionary(static sameKind => sameKind.Key, static sameKind => new Queue<T>(sameKind));
        return [.. places.Select(kind => unassigned.GetValueOrDefault(Construction.KindWithoutLook(table, kind))?.TryDequeue(out var building) == true ? building : null)];
    }
}

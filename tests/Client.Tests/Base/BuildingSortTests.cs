using Vantor.UI.Build;

namespace Vantor.Tests;

/// <summary>Tests the order of the cards in the list of buildings.</summary>
public sealed class BuildingSortTests
{
    private static readonly SortBuildingData[] _buildings =
    [
        Building(10, level: 4, arenaTier: 3, race: 2),
        Building(11, level: 4, arenaTier: 1, race: 1),
        Building(12, level: 9, arenaTier: 5, race: 1),
        Building(13, level: -1, arenaTier: 1, race: 2),
        Building(14, level: 4, arenaTier: 1, race: 1),
    ];

    /// <param name="direction">1 for the normal order, 2 for the reverse one.</param>
    /// <param name="race">The selected race; 0 for all.</param>
    /// <param name="expected">The ids with which the sorted list begins.</param>
    [Theory]
    [InlineData(SortBuildingType_Enum.SortLevel, 1, 0, "12 14 11 10 13")]
    [InlineData(SortBuildingType_Enum.SortArenaLv, 1, 0, "14 11 10 12 13")]
    [InlineData(SortBuildingType_Enum.SortLevel, 2, 0, "10 14 11 12 13")]
    [InlineData(SortBuildingType_Enum.SortLevel, 1, 2, "10 13")]
    public void Owned_buildings_come_first_in_the_chosen_order(SortBuildingType_Enum key, int direction, int race, string expected)
    {
        var sorting = new BuildingListSortMgr();
        sorting.SortType.ResetSort(key);
        sorting.SortType.SortArenaLv = sorting.SortType.SortLevel = sorting.SortType.SortRace = direction;
        sorting.SortType.Race = race;
        var sorted = _buildings.ToList();
        sorted.Sort(sorting.SortBuildingDataList);

        Assert.StartsWith(expected, string.Join(' ', sorted.Select(building => building.aInfo.Id)));
    }

    [Fact]
    public void Sort_key_combines_all_criteria()
    {
        var sorting = new BuildingListSortMgr();
        sorting.SortType.ResetSort(SortBuildingType_Enum.SortLevel);

        const long owned = 6000; // puts the player's buildings before all others
        // The level counts most, then the arena tier that unlocks the building (lower tiers come first), then the race. The id is simply added.
        const long key = ((((owned + 4) * 1000) + (1000 - 3)) * 1000) + 2 + 10005;
        Assert.Equal(key, sorting.GetSortId(Building(10005, level: 4, arenaTier: 3, race: 2)));
    }

    /// <param name="level">Level of the building's card; -1 if the player doesn't have it.</param>
    /// <param name="arenaTier">The arena tier that unlocks the building.</param>
    private static SortBuildingData Building(int id, int level, byte arenaTier, sbyte race) =>
        new() { CardLevel = level, aInfo = new BuildingBaseInfo { Id = id, ArenaLv = arenaTier, Race = race } };
}

using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>What is special about a kind of building. Players raise the level of most kinds with cards.</summary>
/// <param name="ChangeType">The kind's <see cref="BuildingBaseInfo.ChangeType"/>.</param>
internal readonly record struct BuildingKind(int ChangeType)
{
    // The ChangeType of the core, of the watchtowers and of the shrines.
    private const int _core = 1;
    private const int _watchtower = 2;
    private const int _shrine = 4;

    public static BuildingKind Of(BuildingBaseInfo building) => new(building.ChangeType);

    public bool IsCore => ChangeType == _core;

    public bool IsHeroCamp => ChangeType == Construction.HeroCamp;

    /// <summary>Whether the kind's level rises with that of the core.</summary>
    private bool RisesWithCore => IsHeroCamp || ChangeType is _watchtower or _shrine;

    /// <summary>Whether the player unlocks the kind with a building card, which is an item.</summary>
    public bool IsUnlockedByCard => !IsCore && !RisesWithCore;

    /// <summary>Id of the text that tells players what is special about the kind; 0 if <see cref="IsUnlockedByCard"/> is true.</summary>
    public int Hint => ChangeType switch
    {
        _core => 6121, // its level sets how much the player can build
        _watchtower or _shrine => 6119, // they can change their form
        Construction.HeroCamp => 6120, // the heroes in it defend the island
        _ => 0,
    };

    /// <summary>Returns a kind's level, counted from 0; -1 while the kind is locked. Kinds without a card have the level of their buildings.</summary>
    public static int LevelOf(int buildingId)
    {
        var card = BuildingSys.GetInstance().GetBuildingCardLevel(buildingId);
        return card < 0 ? BuildingSys.GetInstance().GetBuildingLevel(buildingId) : card;
    }
}

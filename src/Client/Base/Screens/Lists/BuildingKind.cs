using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>A kind of building: whether it is upgraded with cards, and what else is special about it.</summary>
/// <param name="ChangeType">From the building table. Kinds with the same number can be changed into each other, such as the looks of the core (1); 0 for none.</param>
internal readonly record struct BuildingKind(int ChangeType)
{
    // The ChangeType of the core, of the watchtowers and of the shrines.
    private const int _core = 1;
    private const int _watchtower = 2;
    private const int _shrine = 4;

    public static BuildingKind Of(BuildingBaseInfo building) => new(building.ChangeType);

    public bool IsCore => ChangeType == _core;

    /// <summary>Whether the kind counts as a hero camp. The ChangeType of these kinds is the id of the hero camp itself.</summary>
    public bool IsHeroCamp => ChangeType == Construction.HeroCamp;

    /// <summary>
    /// Whether the kind is upgraded on its own: with cards, or by builders after a card has unlocked it. False for the kinds with a
    /// <see cref="Hint"/>: the core, and those that rise with it.
    /// </summary>
    public bool HasCards => Hint == 0;

    /// <summary>Id of the text that tells players what is special about the kind, or 0.</summary>
    public int Hint => ChangeType switch
    {
        _core => 6121,
        _watchtower or _shrine => 6119, // they can change their form
        Construction.HeroCamp => 6120,
        _ => 0,
    };

    /// <summary>Returns the level of the kind's card, counted from 0. Without a card, returns the level of the building; -1 if there is none.</summary>
    public static int LevelOf(int buildingId)
    {
        var card = BuildingSys.GetInstance().GetBuildingCardLevel(buildingId);
        return card < 0 ? BuildingSys.GetInstance().GetBuildingLevel(buildingId) : card;
    }
}

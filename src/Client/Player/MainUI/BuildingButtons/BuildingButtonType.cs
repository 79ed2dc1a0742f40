namespace Vantor.UI.Main.BuildingButton;

/// <summary>The groups of buttons that a building can show.</summary>
public enum BuildingButtonType
{
    None = 0,

    /// <summary>For a new building that is being placed on the player's island.</summary>
    CreateBuilding = 1,

    /// <summary>For a building that stands on the player's island.</summary>
    BuildingFunction = 2,

    /// <summary>For a new building that is being placed on the guild's territory.</summary>
    Guild_CreateBuilding = 3,

    /// <summary>For a building on the territory of any guild.</summary>
    Guild_BuildingFunction = 4,

    /// <summary>For a building in a saved layout.</summary>
    Layout_BuildingFunction = 5,
}

namespace Vantor.UI.Main.BuildingButton;

/// <summary>Groups of buttons for a building.</summary>
public enum BuildingButtonType
{
    None = 0,

    /// <summary>It waits for its place at home.</summary>
    CreateBuilding = 1,

    /// <summary>It stands at home.</summary>
    BuildingFunction = 2,
    Guild_CreateBuilding = 3,
    Guild_BuildingFunction = 4,

    /// <summary>It is being arranged in a saved layout.</summary>
    Layout_BuildingFunction = 5,
}

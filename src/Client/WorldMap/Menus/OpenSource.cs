namespace Vantor.UI.WorldMap;

/// <summary>How a menu on the world map was opened.</summary>
public enum OpenSource
{
    /// <summary>A tap on the map, or another cause without a value of its own.</summary>
    Click = 0,

    /// <summary>The list of units at the same place, or another screen that leads to a unit.</summary>
    SelectUnitUI = 1,

    /// <summary>A jump: the player's island has disappeared, and appeared again beside the unit.</summary>
    OtherUI = 2,
}

namespace Vantor.UI.WorldMap;

/// <summary>How a menu on the world map was opened.</summary>
public enum OpenSource
{
    /// <summary>A tap on the map, or another cause without a value of its own.</summary>
    Click = 0,

    /// <summary>The list of units at the same place, or another screen that leads to a unit.</summary>
    SelectUnitUI = 1,

    /// <summary>The menu opened by itself, after the player's island had jumped to the unit without sailing.</summary>
    OtherUI = 2,
}

namespace Vantor.UI.WorldMap;

/// <summary>What has opened a menu.</summary>
public enum OpenSource
{
    /// <summary>A tap on the map, or another cause without a value of its own.</summary>
    Click = 0,

    /// <summary>The list of units at the same place, or another screen that leads to a unit.</summary>
    SelectUnitUI = 1,

    /// <summary>The arrival of the player's island after a jump to a unit. Only the unit's id in the NPC table is known.</summary>
    OtherUI = 2,
}

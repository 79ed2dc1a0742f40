namespace Vantor.UI.WorldMap;

/// <summary>How a menu comes to be opened.</summary>
public enum OpenSource
{
    /// <summary>A tap on the map.</summary>
    Click = 0,
    /// <summary>The list of those who share a place, or a screen that leads to somebody.</summary>
    SelectUnitUI = 1,
    /// <summary>The end of a jump: only the row of the monster or person is known.</summary>
    OtherUI = 2,
}

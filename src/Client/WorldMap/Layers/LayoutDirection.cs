namespace Vantor.Game.WorldMap;

/// <summary>The sides of a plot, which is the area that a monster or an NPC occupies.</summary>
public enum LayoutDirection
{
    Up = 0,
    Right = 1,
    Down = 2,
    Left = 3,
}

namespace Vantor.Game.WorldMap;

/// <summary>The sides of a monster or an NPC on the world map, from which islands can approach.</summary>
public enum LayoutDirection
{
    Up = 0,
    Right = 1,
    Down = 2,
    Left = 3,
}

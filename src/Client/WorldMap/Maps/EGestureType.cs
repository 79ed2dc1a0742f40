namespace Vantor.Game.WorldMap;

/// <summary>How the player has tapped a unit on the map. Always <see cref="SingleClick"/>, even after a double tap.</summary>
public enum EGestureType
{
    SingleClick = 0,
    DoubleClick = 1,
}

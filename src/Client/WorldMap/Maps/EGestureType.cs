namespace Vantor.Game.WorldMap;

public enum EGestureType
{
    SingleClick = 0,
    DoubleClick = 1,
}

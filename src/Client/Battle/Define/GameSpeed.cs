namespace Vantor.Battle.Define;

/// <summary>The speed of a battle: <see cref="_0X"/> pauses it, <see cref="_Dot5X"/> is half the normal speed, <see cref="_2X"/> twice.</summary>
public enum GameSpeed
{
    Normal,
    _0X,
    _Dot5X,
    _2X,
    _4X,
    _8X,
    _10X,
    _20X,
    _30X,
    _50X,
}

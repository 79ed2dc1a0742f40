namespace Vantor.Game.WorldMap;

/// <summary>Whether a label is part of the interface or stands in the world.</summary>
public enum HUD_UIType
{
    _2D = 0,
    _3D = 1,
}

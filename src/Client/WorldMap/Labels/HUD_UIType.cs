namespace Vantor.Game.WorldMap;

/// <summary>Whether a label is part of the interface or stands in the world.</summary>
public enum HUD_UIType
{
    /// <summary>Part of the interface.</summary>
    _2D = 0,

    /// <summary>Stands in the world.</summary>
    _3D = 1,
}

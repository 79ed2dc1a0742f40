namespace Vantor.Game.Role;

/// <summary>
/// Where a hero or soldier stands on the building that they guard, or where they are going. In the names, left is towards larger x, and down towards
/// larger z.
/// </summary>
public enum E_HeroStatus
{
    /// <summary>Somewhere else, at none of the points below.</summary>
    IDLE = 0,
    DOWNLEFT = 1,
    DOWNRIGHT = 2,
    TOPLEFT = 3,
    TOPRIGHT = 4,
    CENTER = 5,

    // The following values are not used.
    TOP = 6,
    LEFT = 7,
    DOWN = 8,
    RIGHT = 9,
    WAITING = 10,
}

namespace Vantor.Render;

/// <summary>The quality levels of the graphics from which the player can choose.</summary>
public enum EQualityLevel
{
    LOW = 1,
    MEDIUM = 2,
    HIGH = 3,
}

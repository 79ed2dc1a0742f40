namespace Vantor.Render;

/// <summary>How much the player asks of the graphics.</summary>
public enum EQualityLevel
{
    LOW = 1,
    MEDIUM = 2,
    HIGH = 3,
}

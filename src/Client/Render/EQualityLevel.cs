namespace Vantor.Render;

/// <summary>How much the graphics card is asked for.</summary>
public enum EQualityLevel
{
    LOW = 1,
    MEDIUM = 2,
    HIGH = 3,
}

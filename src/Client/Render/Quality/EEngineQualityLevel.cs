namespace Vantor.Render;

/// <summary>The engine's own levels, see <see cref="GraphicsQuality"/>.</summary>
public enum EEngineQualityLevel
{
    VeryLow = 0,
    LOW = 1,
    MEDIUM = 2,
    HIGH = 3,
    VeryHigh = 4,
    Ultra = 5,
}

namespace Vantor.Render;

/// <summary>The quality levels of the engine, see <see cref="GraphicsQuality"/>.</summary>
public enum EEngineQualityLevel
{
    VeryLow = 0,
    LOW = 1,
    MEDIUM = 2,
    HIGH = 3,
    VeryHigh = 4,
    Ultra = 5,
}

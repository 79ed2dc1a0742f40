namespace Vantor.Render;

/// <summary>What one quality level means. The file of this name in content/QualitySetting holds the values.</summary>
public sealed class QualitySetting
{
    public EQualityLevel Level;

    /// <summary>Megabytes. A machine with no more than this starts at this level.</summary>
    public int AndroidMinMemorySize;

    public int FpsAverage;
    public bool EnablePostProcessVolume;
    public bool EnablePostProcessLayer;

    /// <summary>The most homes of players that the world map shows.</summary>
    public int maxHomeCount;

    public float HeightScaleFactor = 1;
    public float WidthScaleFactor = 1;
    public EEngineQualityLevel EngineQualityLevel;

    /// <summary>The part of the window's pixels, each way, in which the world is drawn.</summary>
    public float ResolutionScale = 1;

    public int TargetFrame = 30;
    public bool EnableBloomInBattleScene;
    public bool EnableBloomInMainMap;
    public bool EnableExtraParticle;
    public bool EnableWaterReflection;
    public int CloudQuatily;
    public bool enableDynamicBatch;
}

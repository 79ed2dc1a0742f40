namespace Vantor.Render;

/// <summary>The settings of one quality level. Their values are in content/QualitySetting, in one file for each level.</summary>
public sealed class QualitySetting
{
    public EQualityLevel Level;

    /// <summary>Memory in megabytes up to which a device starts at this level.</summary>
    public int AndroidMinMemorySize;

    public int FpsAverage;
    public bool EnablePostProcessVolume;
    public bool EnablePostProcessLayer;

    /// <summary>Maximum number of player islands that the world map shows.</summary>
    public int maxHomeCount;

    public float HeightScaleFactor = 1;
    public float WidthScaleFactor = 1;
    public EEngineQualityLevel EngineQualityLevel;

    /// <summary>Resolution of the world relative to the window, for width and height alike.</summary>
    public float ResolutionScale = 1;

    public int TargetFrame = 30;
    public bool EnableBloomInBattleScene;
    public bool EnableBloomInMainMap;
    public bool EnableExtraParticle;
    public bool EnableWaterReflection;
    public int CloudQuatily;
    public bool enableDynamicBatch;
}

namespace Vantor.Render;

/// <summary>The settings of one quality level. Their values are in content/QualitySetting, in one file for each level.</summary>
public sealed class QualitySetting
{
    public EQualityLevel Level;

    /// <summary>Despite its name, a maximum: on the first start, devices with more megabytes of memory get a higher level.</summary>
    public int AndroidMinMemorySize;

    /// <summary>Not used.</summary>
    public int FpsAverage;

    /// <summary>Not used.</summary>
    public bool EnablePostProcessVolume;

    /// <summary>Not used.</summary>
    public bool EnablePostProcessLayer;

    /// <summary>Maximum number of islands that the world map shows, besides those of the player, teammates and guild members.</summary>
    public int maxHomeCount;

    /// <summary>Not used.</summary>
    public float HeightScaleFactor = 1;

    /// <summary>Not used.</summary>
    public float WidthScaleFactor = 1;

    /// <summary>The quality level that the engine uses with these settings.</summary>
    public EEngineQualityLevel EngineQualityLevel;

    /// <summary>Resolution of the world relative to the window, for width and height alike.</summary>
    public float ResolutionScale = 1;

    /// <summary>Maximum number of frames per second.</summary>
    public int TargetFrame = 30;
    public bool EnableBloomInBattleScene;

    /// <summary>Whether the world map has bloom.</summary>
    public bool EnableBloomInMainMap;

    /// <summary>Not used.</summary>
    public bool EnableExtraParticle;
    public bool EnableWaterReflection;

    /// <summary>Not used.</summary>
    public int CloudQuatily;

    /// <summary>Not used.</summary>
    public bool enableDynamicBatch;
}

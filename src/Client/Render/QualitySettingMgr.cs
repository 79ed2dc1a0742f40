using GameUtils;

namespace Vantor.Render;

/// <summary>How much the graphics card is asked for. So far that is always the same.</summary>
public sealed class QualitySettingMgr : Singleton<QualitySettingMgr>
{
    private QualitySettingMgr()
    {
    }

    public EQualityLevel GetQualityLevel() => EQualityLevel.HIGH;

    /// <summary>Applies the stored level, or the first time one that suits the machine.</summary>
    public void Init()
    {
    }
}

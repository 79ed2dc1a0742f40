using Vantor.Render;
using Vantor.Tests.Core;

namespace Vantor.Tests.Render;

/// <summary>Tests the graphics quality that the player can choose.</summary>
public sealed class QualityTests : IDisposable
{
    private readonly BareEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Chosen_quality_is_applied_and_kept()
    {
        BareEngine.LoadAssets();
        var quality = QualitySettingMgr.singleton;
        quality.SetQualityLevel(EQualityLevel.HIGH); // the first level depends on the device's memory
        Assert.Equal((1, 60), (Screen.WorldScale, Loop.Platform.TargetFrameRate));

        quality.SetQualityLevel((int)EQualityLevel.LOW);

        Assert.True(Screen.WorldScale < 1 && Loop.Platform.TargetFrameRate < 60 && !GraphicsQuality.WaterReflects);
        Assert.Equal((int)EQualityLevel.LOW, UserDataManager.GetInstance().GetGlobleInt("QualitySetting", 0));
        quality.Dispose();
        Assert.Equal(EQualityLevel.LOW, QualitySettingMgr.singleton.GetQualityLevel());
    }

    [Fact]
    public void Quality_is_medium_without_its_assets()
    {
        Log.Enabled = false; // keeps the expected errors about missing assets out of the console
        var quality = QualitySettingMgr.singleton;
        quality.SetQualityLevel(EQualityLevel.HIGH);
        Log.Enabled = true;
        Assert.Equal(EQualityLevel.MEDIUM, quality.GetQualityLevel());
        Assert.True(quality.current.maxHomeCount > 0); // otherwise, the world map would show no islands
    }
}

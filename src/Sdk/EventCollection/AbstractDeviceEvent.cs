using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What the SDK tells of the device, and when it is due again.</summary>
internal abstract class AbstractDeviceEvent
{
    public const string Name = "sdk.device";

    private const string _tag = "DeviceEvent";

    /// <summary>Null if it isn't due.</summary>
    public RawEvent? GenerateByCondition()
    {
        UniformLogger.Info(_tag, "GenerateByCondition");
        return ShouldGenerate() ? Generate() : null;
    }

    public RawEvent Generate() => new(Name, GetValue());

    /// <summary>It was written.</summary>
    public abstract void Update();

    protected abstract bool ShouldGenerate();

    protected static JsonObject GetValue()
    {
        UniformLogger.Info(_tag, $"os:{DeviceInfoHelper.GetOsVersion}");
        var game = VantorConfigurationManager.Configuration.Game;
        return new()
        {
            ["platform"] = DeviceInfoHelper.GetPlatform,
            ["sdk"] = VantorConfigurationManager.Configuration.Version.GenerateProduct(),
            ["app"] = new JsonObject { ["id"] = game.PackageName, ["store_id"] = game.PackageName, ["version"] = game.AppVersionName },
            ["device"] = new JsonObject { ["model"] = DeviceInfoHelper.GetModel, ["brand"] = DeviceInfoHelper.GetBrand, ["os"] = DeviceInfoHelper.GetOsVersion },
        };
    }

    /// <param name="key">The setting that says when it was written last.</param>
    protected static bool IsADayAgo(string key) => DateTimeHelper.GetNowTimeStamp() - LocalStorage.ReadLong(key) > DateTimeHelper.SecondsADay;
}

using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Base class of the statistics event that describes the device. Derived classes decide when it is due.</summary>
internal abstract class AbstractDeviceEvent
{
    public const string Name = "sdk.device";

    private const string _tag = "DeviceEvent";

    /// <summary>Creates the event; returns null if it isn't due.</summary>
    public RawEvent? GenerateByCondition()
    {
        UniformLogger.Info(_tag, "GenerateByCondition");
        return ShouldGenerate() ? Generate() : null;
    }

    public RawEvent Generate() => new(Name, GetValue());

    /// <summary>Remembers that the event has been recorded.</summary>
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

    /// <param name="key">Key of the setting with the time of the last event.</param>
    protected static bool IsADayAgo(string key) => DateTimeHelper.GetNowTimeStamp() - LocalStorage.ReadLong(key) > DateTimeHelper.SecondsADay;
}

using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What the SDK tells of the device: once a day, and when something about it has changed.</summary>
internal static class DeviceEvent
{
    public const string Name = "sdk.device";

    private const string _sentAt = "vantor.sdk.ec.device.event.last.send.timestamp";
    private const string _sent = "vantor.sdk.ec.device.event.info.md5";

    /// <summary>Null if it isn't due.</summary>
    public static JsonObject? GenerateByCondition() =>
        DateTimeHelper.GetNowTimeStamp() - LocalStorage.ReadLong(_sentAt) > DateTimeHelper.SecondsADay || GetDeviceInfoMD5() != LocalStorage.ReadString(_sent) ? GetValue() : null;

    public static JsonObject GetValue()
    {
        var game = VantorConfigurationManager.Configuration.Game;
        return new()
        {
            ["platform"] = DeviceInfoHelper.GetPlatform,
            ["sdk"] = VantorConfigurationManager.Configuration.Version.GenerateProduct(),
            ["app"] = new JsonObject { ["id"] = game.PackageName, ["store_id"] = game.PackageName, ["version"] = game.AppVersionName },
            ["device"] = new JsonObject { ["model"] = DeviceInfoHelper.GetModel, ["brand"] = DeviceInfoHelper.GetBrand, ["os"] = DeviceInfoHelper.GetOsVersion },
        };
    }

    /// <summary>It was written.</summary>
    public static void Update()
    {
        LocalStorage.WriteString(_sent, GetDeviceInfoMD5());
        LocalStorage.WriteLong(_sentAt, DateTimeHelper.GetNowTimeStamp());
    }

    private static string GetDeviceInfoMD5() => MD5Helper.GetMd5String(GetValue().ToJsonString() + UIIDFactory.GetUIID() + DeviceInfoHelper.GetADID + UDIDManager.GetUDID());
}

using System.Globalization;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>An event as it goes over the line: with who and which device it came from.</summary>
internal static class EventPacket
{
    /// <param name="ip">The device's address, as the maker's servers see it.</param>
    public static string Stringify(string name, JsonObject value, int level, string ip) => new JsonObject
    {
        ["version"] = "v1",
        ["event"] = new JsonObject
        {
            ["name"] = name,
            ["level"] = level,
            ["time"] = SystemClockHelper.Clock.GetUtcNow().ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture),
            ["ip"] = ip,
            ["value"] = value,
        },
        ["context"] = new JsonObject
        {
            ["vantorid"] = AccountDefaultCompactProxy.GetVantorId,
            ["game_id"] = VantorConfigurationManager.Configuration.GameId,
            ["uiid"] = UIIDFactory.GetUIID(),
            ["udid"] = UDIDManager.GetAlias(),
            ["adid"] = DeviceInfoHelper.GetADID,
        },
        ["app"] = new JsonObject { ["version"] = VantorConfigurationManager.Configuration.Game.AppVersionName },
    }.ToJsonString();
}

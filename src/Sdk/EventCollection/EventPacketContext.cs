using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Who plays, and where. Nobody can sign in with what it says.</summary>
internal sealed record EventPacketContext(string VantorID, string GameId, string UIID, string UDID, string ADID)
{
    public static EventPacketContext CreateEventPacketContext() =>
        new(AccountDefaultCompactProxy.GetVantorId, VantorConfigurationManager.Configuration.GameId, UIIDFactory.GetUIID(), UDIDManager.GetAlias(), DeviceInfoHelper.GetAdId);

    public JsonObject CreateJsonObject() => new() { ["vantorid"] = VantorID, ["game_id"] = GameId, ["uiid"] = UIID, ["udid"] = UDID, ["adid"] = ADID };
}

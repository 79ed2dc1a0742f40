using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The player, game and device of an event. It contains nothing that can be used to sign in.</summary>
/// <param name="UIID">Id of the installation.</param>
/// <param name="UDID">Hash of the device's id.</param>
/// <param name="ADID">Id of the device for adverts; empty on a desktop.</param>
internal sealed record EventPacketContext(string VantorID, string GameId, string UIID, string UDID, string ADID)
{
    public static EventPacketContext CreateEventPacketContext() =>
        new(AccountDefaultCompactProxy.GetVantorId, VantorConfigurationManager.Configuration.GameId, UIIDFactory.GetUIID(), UDIDManager.GetAlias(), DeviceInfoHelper.GetAdId);

    public JsonObject CreateJsonObject() => new() { ["vantorid"] = VantorID, ["game_id"] = GameId, ["uiid"] = UIID, ["udid"] = UDID, ["adid"] = ADID };
}

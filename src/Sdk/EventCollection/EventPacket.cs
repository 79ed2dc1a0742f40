using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>An event as it goes over the line.</summary>
/// <param name="IP">The device's address, as the maker's servers see it.</param>
/// <param name="Level">From 1 to 9, the most important ones highest.</param>
internal sealed record EventPacket(EventPacketContext Context, RawEvent RawEvent, string IP, int Level)
{
    public string Stringify() => new JsonObject
    {
        ["version"] = "v1",
        ["event"] = new JsonObject { ["name"] = RawEvent.Name, ["level"] = Level, ["time"] = RawEvent.InitTime, ["ip"] = IP, ["value"] = RawEvent.Value.DeepClone() },
        ["context"] = new JsonObject { ["vantorid"] = Context.VantorID, ["game_id"] = Context.GameId, ["uiid"] = Context.UIID, ["udid"] = Context.UDID, ["adid"] = Context.ADID },
        ["app"] = new JsonObject { ["version"] = VantorConfigurationManager.Configuration.Game.AppVersionName },
    }.ToSimpleString();
}

using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>A statistics event that is ready to be sent.</summary>
/// <param name="IP">The device's IP address, as the server sees it; empty if it is unknown.</param>
/// <param name="Level">Importance of the event, from 0 to 9; 9 is the most important.</param>
internal abstract record EventPacket(EventPacketContext Context, RawEvent RawEvent, string IP, int Level)
{
    /// <summary>Returns the number of events in the packet: 1, or 0 for an <see cref="EmptyEventPacket"/>.</summary>
    public abstract int GetCount();

    public string Stringify() =>
        new JsonObject { ["version"] = "v1", ["event"] = CreateEventJsonObject(), ["context"] = Context.CreateJsonObject(), ["app"] = CreateAppJsonObject() }.ToSimpleString();

    private JsonObject CreateEventJsonObject() =>
        new() { ["name"] = RawEvent.Name, ["level"] = Level, ["time"] = RawEvent.InitTime, ["ip"] = IP, ["value"] = RawEvent.Value.DeepClone() };

    private static JsonObject CreateAppJsonObject() => new() { ["version"] = VantorConfigurationManager.Configuration.Game.AppVersionName };
}

using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>An event as it goes over the line.</summary>
/// <param name="IP">The device's address, as the maker's servers see it.</param>
/// <param name="Level">From 1 to 9, the most important ones highest.</param>
internal abstract record EventPacket(EventPacketContext Context, RawEvent RawEvent, string IP, int Level)
{
    /// <summary>How many events it brings.</summary>
    public abstract int GetCount();

    public string Stringify() =>
        new JsonObject { ["version"] = "v1", ["event"] = CreateEventJsonObject(), ["context"] = Context.CreateJsonObject(), ["app"] = CreateAppJsonObject() }.ToSimpleString();

    private JsonObject CreateEventJsonObject() =>
        new() { ["name"] = RawEvent.Name, ["level"] = Level, ["time"] = RawEvent.InitTime, ["ip"] = IP, ["value"] = RawEvent.Value.DeepClone() };

    private static JsonObject CreateAppJsonObject() => new() { ["version"] = VantorConfigurationManager.Configuration.Game.AppVersionName };
}

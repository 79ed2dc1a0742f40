using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>How events are collected, as the app configuration has it.</summary>
/// <param name="IsOnlyRecorded">They are kept on the device, and not sent.</param>
/// <param name="VIPs">Accounts that have a strategy of their own.</param>
internal sealed record EventCollectionConfig(
    bool IsOnlyRecorded, StreamConfig SDKStream, StreamConfig GameStream, EventStrategyConfig SDK, EventStrategyConfig Game, EventStrategyConfig VIP, IReadOnlyList<string> VIPs)
{
    /// <param name="text">The part of the app configuration that only the SDK reads.</param>
    /// <exception cref="Exception">It isn't as it should be.</exception>
    public static EventCollectionConfig Create(string text)
    {
        var all = JsonNode.Parse(text)!;
        var settings = all["ec"]!["v1"]!;
        var streams = settings["streams"]!.AsArray().Select(static part => (string)part!).ToArray();
        if (streams.Length < 4 || settings["global"]!["edges"] == null)
        {
            throw new InvalidDataException("streams or global edges");
        }
        var common = EventStrategyLevel.Create(settings["global"]);
        var user = EventStrategyLevel.Create(settings["user"]);
        var flags = (int?)all["flags"]?["sdk"] ?? 0;
        return new(
            (flags & 1) != 0,
            StreamConfig.Create(streams[0], streams[1], streams[2]),
            StreamConfig.Create(streams[0], streams[1], streams[3]),
            Strategy("sdk", VantorConfigurationManager.Configuration.Version.GenerateProduct()),
            Strategy("game", VantorConfigurationManager.Configuration.Game.AppVersionName),
            EventStrategyConfig.Resolve([user], [user]),
            [.. settings["vips"]?.AsArray().Select(static account => account!.ToString()) ?? []]);

        EventStrategyConfig Strategy(string stream, string version)
        {
            var own = EventStrategyLevel.Create(settings[$"{stream}-{version}"]);
            return EventStrategyConfig.Resolve([own, EventStrategyLevel.Create(settings[stream]), common], [own, common]);
        }
    }
}

using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// The settings for collecting statistics events, from the app configuration. The SDK and the game each have a stream, the place on a server to
/// which their events are sent.
/// </summary>
/// <param name="Mode">Whether events are sent, or only recorded.</param>
/// <param name="SDKConfig">Which of the SDK's events are recorded, and when they are sent.</param>
/// <param name="GameConfig">Which of the game's events are recorded, and when they are sent.</param>
/// <param name="CurrentConfig">The settings that replace SDKConfig and GameConfig for some accounts, and the ids of these accounts.</param>
internal sealed record EventCollectionConfig(
    Mode Mode, StreamConfig SDKStream, StreamConfig GameStream, EventStrategyConfig SDKConfig, EventStrategyConfig GameConfig, VantorIDConfig CurrentConfig)
{
    /// <param name="text">The SDK's own part of the app configuration, as JSON text.</param>
    /// <exception cref="Exception">The text is invalid.</exception>
    public static EventCollectionConfig Create(string text)
    {
        var document = JsonNode.Parse(text)!;
        var settings = document["ec"]!["v1"]!;
        var (keyId, key, sdkLocation, gameLocation) = VerifyStreams(settings);
        var common = VerifyGlobal(settings);
        var user = EventStrategySection.Create(settings["user"]);
        return new(
            GetMode(document),
            StreamConfig.Create(keyId, key, sdkLocation),
            StreamConfig.Create(keyId, key, gameLocation),
            ReadStreamSettings("sdk", VantorConfigurationManager.Configuration.Version.GenerateProduct()),
            ReadStreamSettings("game", VantorConfigurationManager.Configuration.Game.AppVersionName),
            new(VerifyVIPs(settings), EventStrategyConfig.Resolve(name: "VantorID", sections: [user], filters: [user])));

        // Each value comes from the settings for this version. If they don't have it, it comes from those for the stream, and then from the common ones.
        // Only the names of dropped events (filters) are never read from the settings for the stream.
        EventStrategyConfig ReadStreamSettings(string stream, string version)
        {
            var ofVersion = EventStrategySection.Create(settings[$"{stream}-{version}"]);
            var ofStream = EventStrategySection.Create(settings[stream]);
            return EventStrategyConfig.Resolve(stream, sections: [ofVersion, ofStream, common], filters: [ofVersion, common]);
        }
    }

    /// <summary>Checks and returns the access key with its id, and the locations of the SDK's and the game's stream.</summary>
    private static (string KeyId, string Key, string SDKLocation, string GameLocation) VerifyStreams(JsonNode settings)
    {
        string[] values = [.. settings["streams"]!.AsArray().Select(static part => part!.AsValue().ToString())];
        return values.Length < 4 ? throw new InvalidDataException("streams.length() < 4") : (values[0], values[1], values[2], values[3]);
    }

    /// <summary>Returns the settings for all streams. They must contain "edges": after how many events, megabytes or minutes to send.</summary>
    private static EventStrategySection VerifyGlobal(JsonNode settings) =>
        settings["global"]!["edges"] == null ? throw new InvalidDataException("global has no edges") : EventStrategySection.Create(settings["global"]);

    /// <summary>Returns the ids of the accounts to which the settings in "user" apply.</summary>
    private static string[] VerifyVIPs(JsonNode settings) => [.. settings["vips"]?.AsArray().Select(static account => account!.ToString()) ?? []];

    private static Mode GetMode(JsonNode document)
    {
        const int onlyRecordFlag = 1;
        return (GetFlags(document) & onlyRecordFlag) != 0 ? Mode.OnlyRecord : Mode.Normal;
    }

    /// <summary>Returns the flags that <see cref="GetMode"/> checks; 0 if they are invalid.</summary>
    private static int GetFlags(JsonNode document)
    {
        try
        {
            return (int?)document["flags"]?["sdk"] ?? 0;
        }
        catch (Exception error) when (error is InvalidOperationException or FormatException)
        {
            UniformLogger.Exception(nameof(EventCollectionConfig), "flags", error);
            return 0;
        }
    }
}

namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class EventHub
{
    /// <summary>Returns the current settings for collecting events, for troubleshooting.</summary>
    internal VantorEventCollectionEnvConfig GetCollectionEnvConfig() => new(
        _config?.SDKStream, _config?.GameStream,
        SettingsOrDefault("sdk", _config?.SDKConfig), SettingsOrDefault("VantorID", _config?.CurrentConfig.Config), SettingsOrDefault("game", _config?.GameConfig));

    private static EventStrategyConfig SettingsOrDefault(string name, EventStrategyConfig? config) => config ?? EventStrategyConfig.Resolve(name, [], []);
}

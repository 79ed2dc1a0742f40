namespace Vantor.SDK;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class EventHub
{
    /// <summary>Returns the current settings for collecting events, for troubleshooting.</summary>
    internal VantorEventCollectionEnvConfig GetCollectionEnvConfig() => new(
        _config?.SDKStream, _config?.GameStream,
        StrategyOf("sdk", _config?.SDKConfig), StrategyOf("VantorID", _config?.CurrentConfig.Config), StrategyOf("game", _config?.GameConfig));

    /// <summary>Returns the settings, or the defaults if there are none yet.</summary>
    private static EventStrategyConfig StrategyOf(string name, EventStrategyConfig? config) => config ?? EventStrategyConfig.Resolve(name, [], []);
}

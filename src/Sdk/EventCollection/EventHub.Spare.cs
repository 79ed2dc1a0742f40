namespace Vantor.SDK;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class EventHub
{
    internal VantorEventCollectionEnvConfig GetCollectionEnvConfig() => new(
        _config?.SDKStream, _config?.GameStream,
        StrategyOf("sdk", _config?.SDKConfig), StrategyOf("VantorID", _config?.CurrentConfig.Config), StrategyOf("game", _config?.GameConfig));

    private static EventStrategyConfig StrategyOf(string name, EventStrategyConfig? config) => config ?? EventStrategyConfig.Resolve(name, [], []);
}

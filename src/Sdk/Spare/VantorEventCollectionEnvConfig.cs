namespace Vantor.SDK;

/// <summary>The current settings for collecting events, for troubleshooting. The streams are null until there is an app configuration.</summary>
internal sealed record VantorEventCollectionEnvConfig(
    StreamConfig? SDKStreamConfig, StreamConfig? GameStreamConfig, EventStrategyConfig SDKStrategyConfig, EventStrategyConfig CurrentStrategyConfig, EventStrategyConfig GameStrategyConfig)
{
    public override string ToString() =>
        $"SDK strategy:{SDKStrategyConfig}\r\n GAME strategy:{GameStrategyConfig}\r\n CURRENT user strategy:{CurrentStrategyConfig}\r\n SDK stream config:{SDKStreamConfig}\r\n GAME stream config:{GameStreamConfig}";
}

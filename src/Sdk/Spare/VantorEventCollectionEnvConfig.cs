namespace Vantor.SDK;

/// <summary>
/// The current settings for collecting events, for troubleshooting. A stream is where events are sent. A strategy says which events are recorded, and when
/// they are sent.
/// </summary>
/// <param name="SDKStreamConfig">Where the SDK's events are sent; null until there is an app configuration.</param>
/// <param name="GameStreamConfig">Where the game's events are sent; null until there is an app configuration.</param>
/// <param name="CurrentStrategyConfig">Replaces the other two strategies for certain accounts.</param>
internal sealed record VantorEventCollectionEnvConfig(
    StreamConfig? SDKStreamConfig, StreamConfig? GameStreamConfig, EventStrategyConfig SDKStrategyConfig, EventStrategyConfig CurrentStrategyConfig, EventStrategyConfig GameStrategyConfig)
{
    public override string ToString() =>
        $"SDK strategy:{SDKStrategyConfig}\r\n GAME strategy:{GameStrategyConfig}\r\n CURRENT user strategy:{CurrentStrategyConfig}\r\n SDK stream config:{SDKStreamConfig}\r\n GAME stream config:{GameStreamConfig}";
}

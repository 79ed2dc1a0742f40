namespace Vantor.SDK;

/// <summary>How events are collected at the moment, for whoever looks for a fault. The streams are null before the app configuration has come.</summary>
internal sealed record VantorEventCollectionEnvConfig(
    StreamConfig? SDKStreamConfig, StreamConfig? GameStreamConfig, EventStrategyConfig SDKStrategyConfig, EventStrategyConfig CurrentStrategyConfig, EventStrategyConfig GameStrategyConfig)
{
    public override string ToString() =>
        $"SDK strategy:{SDKStrategyConfig}\r\n GAME strategy:{GameStrategyConfig}\r\n CURRENT user strategy:{CurrentStrategyConfig}\r\n SDK stream config:{SDKStreamConfig}\r\n GAME stream config:{GameStreamConfig}";
}

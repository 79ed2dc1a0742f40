namespace Vantor.SDK;

/// <summary>Records the game's events.</summary>
internal sealed class GameEventHubClient(EventCollectionConfig config, EventRecorder recorder, string ip)
    : EventHubClient(EventHubClientType.Game, config, config.GameStream, config.GameConfig, recorder, ip)
{
    public override void OnGameIdChanged() => Flush();
}

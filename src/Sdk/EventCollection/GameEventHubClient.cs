namespace Vantor.SDK;

/// <summary>Records the game's events.</summary>
internal sealed class GameEventHubClient(EventCollectionConfig config, EventRecorder recorder, string ip)
    : EventHubClient(EventHubClientType.Game, config, config.GameStream, config.GameConfig, recorder, ip)
{
    /// <summary>Sends the events that were recorded with the former game id.</summary>
    public override void OnGameIdChanged() => Flush();
}

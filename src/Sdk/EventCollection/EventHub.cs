using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// Collects the statistics events of the SDK and the game, from <see cref="Init"/> on. They stay on the device until the player consents.
/// After a withdrawal, none are recorded until the player consents again.
/// </summary>
public sealed partial class EventHub
{
    private const string _accountKey = "vantor.sdk.ec.vantorid";

    // The recorders store events on the device. The clients decide which events are stored, and when they are sent.
    private readonly EventRecorder _defaultRecorder = new("default");
    private readonly EventRecorder _sdkRecorder = new("sdk");
    private readonly EventRecorder _gameRecorder = new("game");
    private EventHubClient? _sdkClient;
    private EventHubClient? _gameClient;

    private EventCollectionConfig? _config;
    private string? _gameId;

    public static EventHub SharedInstance => Shared.Of<EventHub>();

    /// <summary>Records the SDK's events; null until the app configuration has been loaded.</summary>
    internal EventHubClient? InternalClient => _sdkClient;

    /// <summary>Records all events until the app configuration has been loaded. It may still have events to send afterwards.</summary>
    internal EventHubClient? DefaultClient { get; private set; }

    public void Init()
    {
        DefaultClient = new DefaultEventHubClient(_defaultRecorder);
        DefaultClient.OnEventHubInit();
        var center = VantorNotificationCenter.SharedInstance;
        center.AddObserver(VantorNotification.AppConfigLoaded, OnAppConfigLoaded);
        center.AddObserver(VantorNotification.LoggedIn, OnLoggedIn);
    }

    public void Uninit()
    {
        var center = VantorNotificationCenter.SharedInstance;
        center.RemoveObserver(VantorNotification.AppConfigLoaded, OnAppConfigLoaded);
        center.RemoveObserver(VantorNotification.LoggedIn, OnLoggedIn);
    }

    /// <summary>
    /// Records an event of the game. Escalation and importance add up to its level; the app configuration says which levels are recorded.
    /// </summary>
    public void PushGame(string name, JsonObject value, VantorEventEscalation escalation = VantorEventEscalation.None, VantorEventImportance importance = VantorEventImportance.Basic) =>
        (_gameClient ?? DefaultClient)?.Send(new(name, value), escalation, importance);

    /// <summary>Called when the player has selected a language that has its own game id.</summary>
    public void OnGameIdChange(string gameId)
    {
        LogInfo($"onGameIdChanged:{gameId}, current gameId:{_gameId}");
        if (_sdkClient == null)
        {
            return;
        }
        if (_gameId != null && _gameId != gameId)
        {
            _gameClient!.OnGameIdChanged();
            _sdkClient.OnGameIdChanged();
        }
        _gameId = gameId;
    }

    /// <summary>Called when a player's session begins, even if the service couldn't verify it.</summary>
    public void OnVantorIdChange(string id)
    {
        LogInfo($"onVantorIdChanged:{id} , current vantorid:{LocalStorage.ReadString(_accountKey)}");
        if (_sdkClient != null && id != "" && id != LocalStorage.ReadString(_accountKey))
        {
            _gameClient!.OnVantorIdChanged();
            _sdkClient.OnVantorIdChanged();
            LocalStorage.WriteString(_accountKey, id);
        }
        if (Consent.IsWithdrawn)
        {
            Clear(); // what was recorded before the player was known
        }
        FlushIfDue();
    }

    /// <summary>Waits a moment until the last events are saved. Called when the program ends.</summary>
    public void Finish() => Array.ForEach([_defaultRecorder, _sdkRecorder, _gameRecorder], static recorder => recorder.Finish());

    /// <summary>Sends the events that are due, if the player has consented.</summary>
    internal void FlushIfDue() => Array.ForEach([DefaultClient, _gameClient, _sdkClient], static client => client?.ShouldFlush(new EmptyEventPacket())); // ShouldFlush also sends them

    /// <summary>Deletes the events that haven't been sent. Called when the player has withdrawn the consent.</summary>
    internal void Clear() => Array.ForEach([_defaultRecorder, _sdkRecorder, _gameRecorder], static recorder => recorder.Clear());

    private static void LogInfo(string message) => UniformLogger.Info(nameof(EventHub), message);

    private static void Print(EventCollectionConfig config, string ip)
    {
        LogInfo($"ip:{ip}");
        LogInfo($"mode:{config.Mode}");
        LogInfo($"sdkStrategy:{config.SDKConfig}");
        LogInfo($"gameStrategy:{config.GameConfig}");
        LogInfo($"currentUserStrategy:{config.CurrentConfig.Config}");
        LogInfo($"VantorIDs:{ArraysHelper.ToString(config.CurrentConfig.VantorIDs)}");
    }

    private void OnLoggedIn(VantorNotification notification) => OnVantorIdChange(AccountDefaultCompactProxy.GetVantorId);

    private void OnAppConfigLoaded(VantorNotification notification)
    {
        if (notification.Object is PrimaryAppConfigLoadedEvent { AppConfInternal: var loaded })
        {
            Configure(loaded);
        }
    }

    private void Configure(AppConfInternal loaded)
    {
        try
        {
            LogInfo("initialize");
            var config = EventCollectionConfig.Create(loaded.MetaData);
            LogInfo("validate eventcollectionAppconfigSchema ok.");
            Print(config, loaded.ClientIP);
            _config = config;
            _gameClient = new GameEventHubClient(config, _gameRecorder, loaded.ClientIP);
            _sdkClient = new SDKEventHubClient(config, _sdkRecorder, loaded.ClientIP);
        }
        catch (Exception error) // unexpected JSON can cause any kind of exception
        {
            UniformLogger.Error(nameof(EventHub), $"validate eventcollectionAppconfigSchema error. {error.Message}");
            UniformLogger.Error(nameof(EventHub), "AWSKinesisStreamConfig is null, Appconfig loaded?"); // despite its text, logged whenever the configuration can't be read
            return;
        }
        LogInfo("EventHub flush at initialization.");
        _gameClient.OnEventHubInit();
        _sdkClient.OnEventHubInit();
    }
}

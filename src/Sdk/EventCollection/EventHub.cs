using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// Collects what the SDK and the game tell of how they are doing. Until the app configuration says more, all of it goes to one stream,
/// at once. Nothing is kept or sent of a player who hasn't agreed.
/// </summary>
public sealed class EventHub
{
    private const string _account = "vantor.sdk.ec.vantorid";

    /// <summary>Levels are how far an event is passed on, and how important it is.</summary>
    private const int _crucial = 7;
    private const int _device = 9;

    private EventHubClient? _default;
    private EventHubClient? _sdk;
    private EventHubClient? _game;
    private string _ip = "";

    public static EventHub SharedInstance => Shared.Of<EventHub>();

    public void Init()
    {
        _default = new("default", StreamConfig.Default, EventStrategyConfig.Resolve([new(MaxRecordCount: 1)], []), null, _default);
        SDKEventHelper.Collector = PushWithPlanB;
        var center = VantorNotificationCenter.SharedInstance;
        center.AddObserver(VantorNotification.AppConfigLoaded, OnAppConfigLoaded);
        center.AddObserver(VantorNotification.LoggedIn, OnLoggedIn);
        center.AddObserver(VantorNotification.GameIdChanged, OnGameIdChanged);
    }

    public void Uninit()
    {
        SDKEventHelper.Collector = null;
        var center = VantorNotificationCenter.SharedInstance;
        center.RemoveObserver(VantorNotification.AppConfigLoaded, OnAppConfigLoaded);
        center.RemoveObserver(VantorNotification.LoggedIn, OnLoggedIn);
        center.RemoveObserver(VantorNotification.GameIdChanged, OnGameIdChanged);
    }

    /// <summary>An event of the SDK's own. Until it has a stream, the common one takes it.</summary>
    public void PushWithPlanB(string name, JsonObject value)
    {
        if (Consent.IsGiven)
        {
            (_sdk ?? _default)?.Send(name, value, _crucial, _ip);
        }
    }

    /// <summary>An event of the game.</summary>
    /// <param name="level">From 1 to 9, the most important ones highest.</param>
    public void PushGame(string name, JsonObject value, int level = 1)
    {
        if (Consent.IsGiven)
        {
            (_game ?? _default)?.Send(name, value, level, _ip);
        }
    }

    /// <summary>The player has taken his consent back: what wasn't sent yet never is.</summary>
    public void Clear()
    {
        Array.ForEach([_default, _sdk, _game], static client => client?.Clear());
    }

    /// <summary>The program ends: what was told last is still written.</summary>
    public void Finish() => Array.ForEach([_default, _sdk, _game], static client => client?.Finish());

    private void OnAppConfigLoaded(VantorNotification notification)
    {
        if (notification.Object is not PrimaryAppConfigLoadedEvent loaded)
        {
            return;
        }
        _ip = loaded.ClientIP;
        try
        {
            var config = EventCollectionConfig.Create(loaded.TextData);
            _sdk = new("SDK", config.SDKStream, config.SDK, config, _sdk);
            _game = new("Game", config.GameStream, config.Game, config, _game);
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Info(nameof(EventHub), $"validate eventcollectionAppconfigSchema error. {error.GetType().Name}");
            return;
        }
        Begin();
    }

    private void OnLoggedIn(VantorNotification notification)
    {
        var account = AccountDefaultCompactProxy.GetVantorId;
        if (account != LocalStorage.ReadString(_account) && Consent.IsGiven)
        {
            LocalStorage.WriteString(_account, account);
            TellDevice(DeviceEvent.GetValue());
        }
        Begin();
    }

    private void OnGameIdChanged(VantorNotification notification)
    {
        if (Consent.IsGiven)
        {
            _game?.Flush();
            TellDevice(DeviceEvent.GetValue());
        }
    }

    /// <summary>Once it is known who plays and how events are collected. What earlier runs have left is sent as well.</summary>
    private void Begin()
    {
        if (!Consent.IsGiven)
        {
            return;
        }
        TellDevice(DeviceEvent.GenerateByCondition());
        _sdk?.FlushIfDue();
        _game?.FlushIfDue();
    }

    private void TellDevice(JsonObject? device)
    {
        if (device != null && (_sdk ?? _default)?.Send(DeviceEvent.Name, device, _device, _ip) == true)
        {
            DeviceEvent.Update();
        }
    }
}

namespace Vantor.Sys;

/// <content>Passes events on to two receivers: analytics (how the game is played) and attribution (how players have found the game).</content>
public sealed partial class VantorSDK_Interface
{
    private readonly AttributionInterface _attribution = new();
    private readonly AnalyticsInterface _analytics;

    /// <summary>Starts analytics and attribution.</summary>
    public void InitADInterface()
    {
        _attribution.Init();
        _analytics.Init();
    }

    public void SetUserId(string UserId) => _analytics.SetUserId(UserId);

    /// <summary>Adds a parameter to the next event for attribution.</summary>
    public void Attribution_Add_Event(string ParamName, string Value) => _attribution.AddEvent(ParamName, Value);

    public void Attribution_TrackEvent(string EventName) => _attribution.TrackEvent(EventName);

    /// <summary>Adds a parameter to the next event for analytics.</summary>
    public void Analytics_Add_Event(string ParamName, string Value) => _analytics.AddEvent(ParamName, Value);

    public void Analytics_LogEvent(string EventName) => _analytics.LogEvent(EventName);
}

using System.Text.Json.Nodes;
using Vantor.SDK;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>Sends events that tell what has brought players to the game, such as an advert, and whether they come back.</summary>
public sealed class AttributionInterface
{
    private readonly JsonObject _Event = [];

    /// <summary>The parameter "customer_user_id" of all events. Despite this name, it contains the game's id, not the player's.</summary>
    private string _customer = "";

    public void Init()
    {
        _customer = new JsonObject { ["g_id"] = VersionManager.UserGameId }.ToJsonString();
        Log.Info($"setCustomerUserID {VersionManager.UserGameId}");
    }

    /// <summary>Adds a parameter to the next event. A name can only be used once per event.</summary>
    public void AddEvent(string ParamName, string Value) => _Event.Add(ParamName, Value);

    /// <summary>Sends an event with the parameters that were added before.</summary>
    public void TrackEvent(string EventName)
    {
        Log.Info($"TrackEvent {EventName}");
        var values = _Event.DeepClone().AsObject();
        values["customer_user_id"] = _customer;
        EventHub.SharedInstance.PushGame(EventName, values);
        ClearEvent();
    }

    /// <summary>Removes the parameters that were added for the next event.</summary>
    public void ClearEvent() => _Event.Clear();
}

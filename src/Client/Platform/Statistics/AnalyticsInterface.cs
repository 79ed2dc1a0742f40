using System.Text.Json.Nodes;
using GameUtils;
using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>Sends events that tell how the game is played. The account SDK holds the events back until the player has signed the agreements.</summary>
/// <param name="config">Returns the app configuration as last loaded, or null.</param>
public sealed class AnalyticsInterface(Func<Vantor_AppConfigInfo?> config)
{
    private readonly List<KeyValuePair<string, JsonNode?>> ParameterList = [];
    private bool Inited;
    private string _UserId = "";

    /// <summary>Id of this installation; null until it is known.</summary>
    public static string? App_instance_ID { get; private set; }

    /// <summary>Starts the analytics. Called each time the game loads, but only the first call has an effect.</summary>
    public void Init()
    {
        if (Inited)
        {
            return;
        }
        Inited = true;
        SetUserId(_UserId);
        DisplayAnalyticsInstanceId(FindInstanceId()).Forget();
    }

    /// <param name="UserId">"0" stands for no player and is ignored.</param>
    public void SetUserId(string UserId)
    {
        if (!ulong.TryParse(UserId, out var user) || user == 0)
        {
            return;
        }
        _UserId = UserId;
        if (Inited)
        {
            FetchComplete(); // logs whether adverts are allowed
        }
    }

    /// <summary>Adds a parameter to the next event.</summary>
    public void AddEvent(string ParamName, string Value) => ParameterList.Add(new(ParamName, Value));

    /// <summary>Sends an event with the parameters that were added before.</summary>
    public void LogEvent(string EventName)
    {
        var values = new JsonObject(ParameterList);
        ParameterList.Clear();
        if (_UserId != "")
        {
            values["user_id"] = _UserId;
        }
        EventHub.SharedInstance.PushGame(EventName, values);
    }

    /// <summary>Whether the publisher allows adverts at present.</summary>
    public bool GetIsOpenAds()
    {
        var value = config()?.is_open_for_ads ?? "1";
        Log.Info($"GetIsOpenAds:{value}");
        return value == "1";
    }

    /// <summary>Stores the id of the installation, and sends the launch event that had to wait for it.</summary>
    public static async Task DisplayAnalyticsInstanceId(Task<string> request)
    {
        try
        {
            App_instance_ID = await request;
        }
        catch (OperationCanceledException)
        {
            App_instance_ID = "null-1"; // stands for a cancelled request
        }
        catch (Exception)
        {
            App_instance_ID = "null-2"; // stands for a failed request
        }
        ProcessWide.AddReset(static () => App_instance_ID = null);
        Log.Info($"App instance ID: {App_instance_ID}");
        PlateformInterface.GetInstance().GetLogEventMgr().LogLaunchEvent();
    }

    /// <summary>Logs whether the fetched app configuration allows adverts.</summary>
    private void FetchComplete() => Log.Info($"FetchComplete IsOpenAds ={GetIsOpenAds()}");

    /// <summary>Returns the id of this installation, which is created at random at the first start.</summary>
    private static Task<string> FindInstanceId()
    {
        const string idKey = "App_instance_ID";
        var stored = UserDataManager.GetInstance();
        var id = stored.GetGlobleString(idKey, "");
        if (id == "")
        {
            id = Guid.NewGuid().ToString("N");
            stored.SetGlobleString(idKey, id);
        }
        return Task.FromResult(id);
    }
}

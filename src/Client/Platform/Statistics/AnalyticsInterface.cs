using System.Text.Json.Nodes;
using GameUtils;
using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>
/// Takes what tells how the game is played, and knows what the maker has set from afar. The account SDK keeps the events until their
/// player has agreed.
/// </summary>
/// <param name="config">The app configuration as it came last.</param>
public sealed class AnalyticsInterface(Func<Vantor_AppConfigInfo?> config)
{
    private readonly List<KeyValuePair<string, JsonNode?>> ParameterList = [];
    private bool Inited;
    private string _UserId = "";

    /// <summary>Tells this installation from others. Null until it is known.</summary>
    public static string? App_instance_ID { get; private set; }

    /// <summary>Only once: the game may begin anew.</summary>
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

    /// <param name="UserId">"0" is nobody, and doesn't count.</param>
    public void SetUserId(string UserId)
    {
        if (!ulong.TryParse(UserId, out var user) || user == 0)
        {
            return;
        }
        _UserId = UserId;
        if (Inited)
        {
            FetchComplete();
        }
    }

    /// <summary>Goes with the next event.</summary>
    public void AddEvent(string ParamName, string Value) => ParameterList.Add(new(ParamName, Value));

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

    public bool GetIsOpenAds()
    {
        var value = config()?.is_open_for_ads ?? "1";
        Log.Info($"GetIsOpenAds:{value}");
        return value == "1";
    }

    /// <summary>The launch has waited for it.</summary>
    public static async Task DisplayAnalyticsInstanceId(Task<string> request)
    {
        try
        {
            App_instance_ID = await request;
        }
        catch (OperationCanceledException)
        {
            App_instance_ID = "null-1";
        }
        catch (Exception)
        {
            App_instance_ID = "null-2";
        }
        ProcessWide.OnForget(static () => App_instance_ID = null);
        Log.Info($"App instance ID: {App_instance_ID}");
        PlateformInterface.GetInstance().GetLogEventMgr().LogLaunchEvent();
    }

    private void FetchComplete() => Log.Info($"FetchComplete IsOpenAds ={GetIsOpenAds()}");

    /// <summary>Made by chance at the first start.</summary>
    private static Task<string> FindInstanceId()
    {
        const string kept = "App_instance_ID";
        var stored = UserDataManager.GetInstance();
        var id = stored.GetGlobleString(kept, "");
        if (id == "")
        {
            id = Guid.NewGuid().ToString("N");
            stored.SetGlobleString(kept, id);
        }
        return Task.FromResult(id);
    }
}

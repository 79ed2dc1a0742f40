using System.Globalization;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;

namespace Vantor.Sys;

/// <summary>Reports events in the game to the platform, for statistics.</summary>
public sealed partial class LogEventMgr(IPlateform aPlateformInterface)
{
    /// <summary>The parameter names of each event, separated by commas.</summary>
    private static readonly Dictionary<LogEventTypes, string> EventList = new()
    {
        [LogEventTypes.Game_Start] = "memory,ip,model,username,account_lv,hero_num,resource_num", // resource_num: how many kinds of items are in the bag
        [LogEventTypes.Game_Stop] = "memory,ip,model",
        [LogEventTypes.Story] = "chapter",
        [LogEventTypes.Story_Skip] = "chapter",
        [LogEventTypes.Tutorial] = "id,step",
        [LogEventTypes.Tutorial_Skip] = "step",
        [LogEventTypes.Battle_Start] = "Type,id",
        [LogEventTypes.Battle_Win] = "mission",
        [LogEventTypes.Battle_Lose] = "mission",
        [LogEventTypes.Battle_Exit] = "Type,id,battle_time,result,attackhero_id,defensehero_id",
        [LogEventTypes.PVP_Start] = "opponent,rank",
        [LogEventTypes.PVP_Win] = "opponent,rank,point",
        [LogEventTypes.PVP_Lose] = "opponent,rank,point",
        [LogEventTypes.PVP_Exit] = "opponent",
        [LogEventTypes.Building] = "id",
        [LogEventTypes.Building_Up] = "id",
        [LogEventTypes.Building_Ac] = "id",
        [LogEventTypes.Edit_Enter] = "id",
        [LogEventTypes.Edit_Save] = "id",
        [LogEventTypes.Edit_Start] = "id",
        [LogEventTypes.Plunder_Refresh] = "id",
        [LogEventTypes.Fantasia_Reward] = "reward_time",
        [LogEventTypes.Hero_Lv] = "id,lv",
        [LogEventTypes.Hero_Rank] = "id,rank",
        [LogEventTypes.Hero_Advancement] = "id,lv",
        [LogEventTypes.Gethero_Free] = "id",
        [LogEventTypes.Gethero_Pay] = "id",
        [LogEventTypes.Map_Enter] = "id",
        [LogEventTypes.Map_Out] = "id",
        [LogEventTypes.Task] = "id",
        [LogEventTypes.Account_up] = "account_lv",
        [LogEventTypes.Chat_Send] = "channel",
        [LogEventTypes.Item_Use] = "item,count",
        [LogEventTypes.Mail_Receive] = "id",
        [LogEventTypes.Battle_End] = "Type,id,battle_time,result,attackhero_id,defensehero_id",
        [LogEventTypes.Expedition_Reward] = "received,items,resources",
    };

    private bool HasLogSystemInfo;

    /// <summary>Id of the player whose login <see cref="LogLaunchEvent(string)"/> reports; empty before the login.</summary>
    private string _UserId = "";

    /// <summary>Whether the events of <see cref="LogEventTypes"/> are reported. Sign-ups, daily logins and adverts are always reported.</summary>
    public bool TrackEnable { get; set; } = true;

    /// <summary>Reports an event to the analytics service, which shows how the game is played.</summary>
    /// <param name="Values">One value for each parameter of the event, in the same order.</param>
    public void LogEvent(LogEventTypes type, params IReadOnlyList<string> Values) => LogEvent2(type, toAnalytics: true, toAttribution: false, Values);

    /// <summary>Reports an event to the analytics service, the attribution service (what has brought players to the game), or both.</summary>
    /// <param name="Values">One value for each parameter of the event, in the same order.</param>
    public void LogEvent2(LogEventTypes type, bool toAnalytics, bool toAttribution, params IReadOnlyList<string> Values)
    {
        if (!TrackEnable)
        {
            return;
        }
        // Add_Event only adds a parameter. Analytics_LogEvent and Attribution_TrackEvent below send the event itself.
        foreach (var (name, value) in EventList[type].Split(',').Zip(Values))
        {
            if (toAnalytics)
            {
                aPlateformInterface.Analytics_Add_Event(name, value);
            }
            if (toAttribution)
            {
                aPlateformInterface.Attribution_Add_Event(name, value);
            }
        }
        if (toAnalytics)
        {
            aPlateformInterface.Analytics_LogEvent(type.ToString());
        }
        if (toAttribution)
        {
            aPlateformInterface.Attribution_TrackEvent(type.ToString());
        }
    }

    /// <summary>Reports that the game has started. Only the first call has an effect.</summary>
    public void LogSystemInfo()
    {
        if (!TrackEnable || HasLogSystemInfo)
        {
            return;
        }
        HasLogSystemInfo = true;
        LogDetails().Forget();

        async Task LogDetails()
        {
            var ip = await Background.Run(GetIp); // finding the address can take longer than a frame
            var player = PlayerSys.GetInstance().GetPlayerData();
            LogEvent(
                LogEventTypes.Game_Start, Memory(), ip, Device.Model, player.Name, FormatNumber(player.Level), FormatNumber(HeroSys.GetInstance().GetHeroList().Count),
                FormatNumber(ItemSys.GetInstance().GetItemDataList()?.Count ?? 0));
            if (OperatingSystem.IsAndroid())
            {
                LogAndroidVersion(Device.System);
            }
        }
    }

    public void LogApplicationQuit() => LogEvent(LogEventTypes.Game_Stop, Memory(), GetIp(), Device.Model);

    /// <summary>Reports that an advert is shown.</summary>
    public void Log_Ad_prompt() => ToAnalytics("ad_prompt", ("userid", CurrentUser()));

    /// <summary>Reports a sign-up, which is the first login on this installation, and stores its day.</summary>
    /// <param name="Method">How the player has signed in, such as "Guest".</param>
    public void LogSignUpEvent(string UserId, string Method)
    {
        const string signUp = "SIGN_UP";
        ToAttribution(signUp, ("userid", UserId));
        ToAnalytics(signUp, ("method", Method));
        LogFirstOpen(UserId);
        Log_RETENTIO(); // stores the day
    }

    /// <summary>Reports the first start of the game, once per installation.</summary>
    public void LogFirstOpen(string UserId)
    {
        const string opened = "FirstOpen";
        if (UserDataManager.GetInstance().GetInt(opened, 0) == 0)
        {
            ToAnalytics("first_open", ("userid", UserId));
            UserDataManager.GetInstance().SetInt(opened, 1);
        }
    }

    /// <summary>Reports a login. Called only for the first login of a day.</summary>
    public void LogLaunchEvent(string UserId)
    {
        _UserId = UserId;
        if (AnalyticsInterface.App_instance_ID is { } installation)
        {
            ToAttribution("VANTOR_LAUNCH", ("ga4f_aiid", installation), ("userid", UserId));
        }
    }

    /// <summary>Reports an earlier login, once the id of the installation is known.</summary>
    public void LogLaunchEvent()
    {
        if (_UserId != "")
        {
            LogLaunchEvent(_UserId);
        }
    }

    /// <summary>Reports that the player has come back on the second day.</summary>
    public void LogDayTwoEvent(string UserId) => ToAttribution("DAY2_RETENTION", ("userid", UserId));

    /// <summary>Reports, once per installation, that the system is Android 6 or later.</summary>
    /// <param name="system">The name of the system, with the API level after the first dash: "Android OS 10 / API-29".</param>
    public void LogAndroidVersion(string system)
    {
        const string marker = "ANDROID_6_AND_ABOVE";
        const int android6ApiLevel = 23;
        var stored = UserDataManager.GetInstance();
        if (stored.GetGlobleInt(marker, 0) == 1)
        {
            return;
        }
        _ = int.TryParse(string.Concat(system.Skip(system.IndexOf('-') + 1).Take(2)), NumberStyles.None, CultureInfo.InvariantCulture, out var apiLevel);
        Log.Info($"{marker}:{system},{apiLevel}");
        if (apiLevel >= android6ApiLevel)
        {
            ToAttribution(marker, ("userid", CurrentUser()));
            stored.SetGlobleInt(marker, 1);
        }
    }

    /// <summary>Stores the day of the first login, unless it is already stored. Nothing reads it yet.</summary>
    private static void Log_RETENTIO()
    {
        const string registered = "RegisterTime";
        var stored = UserDataManager.GetInstance();
        if (stored.GetInt(registered, 0) == 0)
        {
            stored.SetInt(registered, (int)(DateTime.Now - DateTime.UnixEpoch).TotalDays);
        }
    }

    private void ToAnalytics(string name, params ReadOnlySpan<(string Name, string Value)> parameters)
    {
        foreach (var (parameter, value) in parameters)
        {
            aPlateformInterface.Analytics_Add_Event(parameter, value);
        }
        aPlateformInterface.Analytics_LogEvent(name);
    }

    private void ToAttribution(string name, params ReadOnlySpan<(string Name, string Value)> parameters)
    {
        foreach (var (parameter, value) in parameters)
        {
            aPlateformInterface.Attribution_Add_Event(parameter, value);
        }
        aPlateformInterface.Attribution_TrackEvent(name);
    }

    private static string CurrentUser() => PlayerSys.OwnId.ToString(CultureInfo.InvariantCulture);

    private static string Memory() => FormatNumber(Device.MemoryMegabytes);

    private static string FormatNumber(long number) => number.ToString(CultureInfo.InvariantCulture);

    private static string GetIp() => NetworkInterface.GetAllNetworkInterfaces()
        .SelectMany(static adapter => adapter.GetIPProperties().UnicastAddresses)
        .LastOrDefault(static address => address.Address.AddressFamily == AddressFamily.InterNetwork)?.Address.ToString() ?? "";
}

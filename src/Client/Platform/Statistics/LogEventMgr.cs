using System.Globalization;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;

namespace Vantor.Sys;

/// <summary>Tells the platform what happens in the game, for statistics. What it does with that is its own affair, and the player's.</summary>
public sealed class LogEventMgr(IPlateform aPlateformInterface)
{
    /// <summary>The names of what an event tells.</summary>
    private static readonly Dictionary<LogEventTypes, string> EventList = new()
    {
        [LogEventTypes.Game_Start] = "memory,ip,model,username,account_lv,hero_num,resource_num",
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

    /// <summary>Who has started the game last.</summary>
    private string _UserId = "";

    /// <summary>Off, only what has a method of its own is told.</summary>
    public bool TrackEnable { get; set; } = true;

    /// <inheritdoc cref="LogEvent2"/>
    public void LogEvent(LogEventTypes type, params IReadOnlyList<string> Values) => LogEvent2(type, toAnalytics: true, toAttribution: false, Values);

    /// <inheritdoc cref="LogEvent2"/>
    public void LogEvent_Attribution(LogEventTypes type, params IReadOnlyList<string> Values) => LogEvent2(type, toAnalytics: false, toAttribution: true, Values);

    /// <param name="Values">One for each parameter, in its order.</param>
    public void LogEvent2(LogEventTypes type, bool toAnalytics, bool toAttribution, params IReadOnlyList<string> Values)
    {
        if (!TrackEnable)
        {
            return;
        }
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

    /// <summary>Once in each run, when the main screen opens.</summary>
    public void LogSystemInfo()
    {
        if (!TrackEnable || HasLogSystemInfo)
        {
            return;
        }
        HasLogSystemInfo = true;
        Tell().Forget();

        async Task Tell()
        {
            var ip = await Background.Run(GetIp); // it can take longer than a frame
            var player = PlayerSys.GetInstance().GetPlayerData();
            LogEvent(
                LogEventTypes.Game_Start, Memory(), ip, Device.Model, player.Name, Write(player.Level), Write(HeroSys.GetInstance().GetHeroList().Count),
                Write(ItemSys.GetInstance().GetItemDataList()?.Count ?? 0));
            if (OperatingSystem.IsAndroid())
            {
                LogAndroidVersion(Device.System);
            }
        }
    }

    public void LogApplicationQuit() => LogEvent(LogEventTypes.Game_Stop, Memory(), GetIp(), Device.Model);

    /// <summary>An advert is shown.</summary>
    public void Log_Ad_prompt() => ToAnalytics("ad_prompt", ("userid", CurrentUser()));

    /// <summary>A new player; his day is kept.</summary>
    /// <param name="Method">How he has signed in, such as "Guest".</param>
    public void LogSignUpEvent(string UserId, string Method)
    {
        const string signUp = "SIGN_UP";
        ToAttribution(signUp, ("userid", UserId));
        ToAnalytics(signUp, ("method", Method));
        LogFirstOpen(UserId);
        Log_RETENTIO();
    }

    /// <summary>Once for each player.</summary>
    public void LogFirstOpen(string UserId)
    {
        const string opened = "FirstOpen";
        if (UserDataManager.GetInstance().GetInt(opened, 0) == 0)
        {
            ToAnalytics("first_open", ("userid", UserId));
            UserDataManager.GetInstance().SetInt(opened, 1);
        }
    }

    /// <summary>A player has started the game. Before the installation has its id, this waits.</summary>
    public void LogLaunchEvent(string UserId)
    {
        _UserId = UserId;
        if (AnalyticsInterface.App_instance_ID is { } installation)
        {
            ToAttribution("VANTOR_LAUNCH", ("ga4f_aiid", installation), ("userid", UserId));
        }
    }

    /// <summary>What has waited, if anything.</summary>
    public void LogLaunchEvent()
    {
        if (_UserId != "")
        {
            LogLaunchEvent(_UserId);
        }
    }

    /// <summary>The player has come back on the day after his first one.</summary>
    public void LogDayTwoEvent(string UserId) => ToAttribution("DAY2_RETENTION", ("userid", UserId));

    /// <summary>Once for each installation on Android 6 or later.</summary>
    /// <param name="system">The level of its interface stands behind the first dash: "Android OS 10 / API-29".</param>
    public void LogAndroidVersion(string system)
    {
        const string marker = "ANDROID_6_AND_ABOVE";
        const int android6 = 23;
        var stored = UserDataManager.GetInstance();
        if (stored.GetGlobleInt(marker, 0) == 1)
        {
            return;
        }
        _ = int.TryParse(string.Concat(system.Skip(system.IndexOf('-') + 1).Take(2)), NumberStyles.None, CultureInfo.InvariantCulture, out var level);
        Log.Info($"{marker}:{system},{level}");
        if (level >= android6)
        {
            ToAttribution(marker, ("userid", CurrentUser()));
            stored.SetGlobleInt(marker, 1);
        }
    }

    /// <summary>The day on which the player has come first.</summary>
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

    private static string Memory() => Write(Device.MemoryMegabytes);

    private static string Write(long number) => number.ToString(CultureInfo.InvariantCulture);

    private static string GetIp() => NetworkInterface.GetAllNetworkInterfaces()
        .SelectMany(static line => line.GetIPProperties().UnicastAddresses)
        .LastOrDefault(static address => address.Address.AddressFamily == AddressFamily.InterNetwork)?.Address.ToString() ?? "";
}

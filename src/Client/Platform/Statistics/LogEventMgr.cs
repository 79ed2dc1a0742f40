using System.Globalization;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;

namespace Vantor.Sys;

/// <summary>Tells the platform what happens in the game, for statistics. What it does with that is its own affair, and the player's.</summary>
public sealed class LogEventMgr(IPlateform platform)
{
    /// <summary>By the type's number, the names of what an event tells.</summary>
    private static readonly string[] _parameters =
    [
        "memory,ip,model,username,account_lv,hero_num,resource_num", "memory,ip,model", "chapter", "chapter", "id,step", "step", "Type,id", "mission",
        "mission", "Type,id,battle_time,result,attackhero_id,defensehero_id", "opponent,rank", "opponent,rank,point", "opponent,rank,point",
        "opponent", "id", "id", "id", "id", "id", "id", "id", "reward_time", "id,lv", "id,rank", "id,lv", "id", "id", "id", "id", "id", "account_lv",
        "channel", "item,count", "id", "Type,id,battle_time,result,attackhero_id,defensehero_id",
    ];

    private bool _hasLogSystemInfo;
    private string _ip = "";

    /// <param name="Values">One for each parameter, in its order.</param>
    public void LogEvent(LogEventTypes type, params IReadOnlyList<string> Values) =>
        platform.LogEvent(type.ToString(), _parameters[(int)type].Split(',').Zip(Values).ToDictionary(static pair => pair.First, static pair => pair.Second));

    /// <summary>Once in each run, when the main screen opens.</summary>
    public void LogSystemInfo()
    {
        if (_hasLogSystemInfo)
        {
            return;
        }
        _hasLogSystemInfo = true;
        Tell().Forget();

        async Task Tell()
        {
            _ip = await Background.Run(GetIp); // it can take longer than a frame
            var player = PlayerSys.GetInstance().GetPlayerData();
            LogEvent(
                LogEventTypes.Game_Start, Memory(), _ip, Device.Model, player.Name, Write(player.Level), Write(HeroSys.GetInstance().GetHeroList().Count),
                Write(ItemSys.GetInstance().GetItemDataList()?.Count ?? 0));
        }
    }

    public void LogApplicationQuit() => LogEvent(LogEventTypes.Game_Stop, Memory(), _ip, Device.Model);

    /// <summary>An advert is shown.</summary>
    public void Log_Ad_prompt() => LogPlayer("ad_prompt", Write((long)PlayerSys.GetInstance().GetUserId()));

    /// <summary>A new player; his day is kept.</summary>
    /// <param name="Method">How he has signed in, such as "Guest".</param>
    public void LogSignUpEvent(string UserId, string Method)
    {
        const string registered = "RegisterTime";
        var stored = UserDataManager.GetInstance();
        platform.LogEvent("SIGN_UP", new Dictionary<string, string> { ["userid"] = UserId, ["method"] = Method });
        LogFirstOpen(UserId);
        if (stored.GetInt(registered, 0) == 0)
        {
            stored.SetInt(registered, (int)(DateTime.Now - DateTime.UnixEpoch).TotalDays);
        }
    }

    /// <summary>Once for each player.</summary>
    public void LogFirstOpen(string UserId)
    {
        const string opened = "FirstOpen";
        if (UserDataManager.GetInstance().GetInt(opened, 0) == 0)
        {
            LogPlayer("first_open", UserId);
            UserDataManager.GetInstance().SetInt(opened, 1);
        }
    }

    public void LogLaunchEvent(string UserId) => LogPlayer("VANTOR_LAUNCH", UserId);

    /// <summary>The player has come back on the day after his first one.</summary>
    public void LogDayTwoEvent(string UserId) => LogPlayer("DAY2_RETENTION", UserId);

    private void LogPlayer(string name, string userId) => platform.LogEvent(name, new Dictionary<string, string> { ["userid"] = userId });

    private static string Memory() => Write(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    private static string Write(long number) => number.ToString(CultureInfo.InvariantCulture);

    private static string GetIp() => NetworkInterface.GetAllNetworkInterfaces()
        .SelectMany(static line => line.GetIPProperties().UnicastAddresses)
        .LastOrDefault(static address => address.Address.AddressFamily == AddressFamily.InterNetwork)?.Address.ToString() ?? "";
}

namespace Vantor.Tools;

/// <summary>What differs from build to build, by name, and the questions that the game asks about it.</summary>
public static partial class VersionManager
{
    private const string _userGameIdKey = "Teklo_GameId";

    public static string AppVersion => BuildSettings.Get("AppVersion");

    /// <summary>The client's version for the servers: a whole number.</summary>
    public static string BuildVersion => BuildSettings.Get("BuildVersion");

    public static string VersionType => BuildSettings.Get("VersionType");

    public static string GameId => BuildSettings.Get("GameId");

    /// <summary>Signs what the game asks of the account service.</summary>
    public static string GameKey => BuildSettings.Get("GameKey");

    public static string ApplicationIdentifier => BuildSettings.Get("ApplicationIdentifier");

    /// <summary>Which app configuration the account service is asked for.</summary>
    public static string ConfigName => BuildSettings.Get("ConfigName");

    /// <summary>The login server if the app configuration names none.</summary>
    public static string DefaultIP => BuildSettings.Get("DefaultIP");

    public static string DefaultPort => BuildSettings.Get("DefaultPort");

    /// <summary>If set, a login server that comes before all others.</summary>
    public static string TestIP => BuildSettings.Get("TestIP");

    public static string TestPort => BuildSettings.Get("TestPort");

    public static string Investigate_URL => BuildSettings.Get("Investigate_URL");

    /// <summary>Tablets of one maker get layouts of their own; this isn't one.</summary>
    public static bool IsIpad => false;

    public static bool IsDebug => VersionType == "Debug";

    public static bool GetDebugLogEnabled => IsDebug || BuildSettings.Get("DebugLogEnabled") == "true";

    /// <summary>The game id that this player's client reports: each language has one.</summary>
    public static string UserGameId
    {
        get
        {
            var stored = UserDataManager.GetInstance().GetGlobleString(_userGameIdKey, GameId);
            return stored == "0" ? GameId : stored;
        }
        set => UserDataManager.GetInstance().SetGlobleString(_userGameIdKey, value);
    }

    /// <summary>1 if this dotted version is newer than the app, -1 if older, 0 if equal or empty. What isn't a number counts as 0.</summary>
    public static int CompareVersion(string? version)
    {
        Log.Info($"CompareVersion {version},{AppVersion}");
        if (string.IsNullOrEmpty(version))
        {
            return 0;
        }
        var asked = version.Split('.');
        var own = AppVersion.Split('.');
        for (var i = 0; i < Math.Max(asked.Length, own.Length); i++)
        {
            var order = Part(asked, i).CompareTo(Part(own, i));
            if (order != 0)
            {
                return order;
            }
        }
        return 0;
    }

    private static int Part(string[] version, int index) =>
        index < version.Length && int.TryParse(version[index], out var number) ? number : 0;
}

namespace Vantor.Tools;

/// <summary>The build's settings as properties, and the version checks of the game.</summary>
public static partial class VersionManager
{
    private const string _userGameIdKey = "Teklo_GameId";

    /// <summary>The version that players see, such as "1.0.4".</summary>
    public static string AppVersion => BuildSettings.Get("AppVersion");

    /// <summary>The client's version as reported to the servers: a whole number.</summary>
    public static string BuildVersion => BuildSettings.Get("BuildVersion");

    /// <summary>The kind of build: "Release", or "Debug" with developer tools.</summary>
    public static string VersionType => BuildSettings.Get("VersionType");

    /// <summary>The game's default id at the account services. A language can replace it; see <see cref="UserGameId"/>.</summary>
    public static string GameId => BuildSettings.Get("GameId");

    /// <summary>The key that signs requests to the account service.</summary>
    public static string GameKey => BuildSettings.Get("GameKey");

    /// <summary>The program's id in statistics.</summary>
    public static string ApplicationIdentifier => BuildSettings.Get("ApplicationIdentifier");

    /// <summary>The name of the app configuration that the game downloads.</summary>
    public static string ConfigName => BuildSettings.Get("ConfigName");

    /// <summary>The login server, if the app configuration doesn't name one.</summary>
    public static string DefaultIP => BuildSettings.Get("DefaultIP");

    /// <summary>The port of the login server at <see cref="DefaultIP"/>.</summary>
    public static string DefaultPort => BuildSettings.Get("DefaultPort");

    /// <summary>A login server that replaces all others, except the one for reviews by app stores; empty for none.</summary>
    public static string TestIP => BuildSettings.Get("TestIP");

    /// <summary>The port of the login server at <see cref="TestIP"/>.</summary>
    public static string TestPort => BuildSettings.Get("TestPort");

    /// <summary>The web page with a survey for players; empty for none.</summary>
    public static string Investigate_URL => BuildSettings.Get("Investigate_URL");

    /// <summary>Whether the game runs on a tablet. Always false on a desktop.</summary>
    public static bool IsIpad => false;

    public static bool IsDebug => VersionType == "Debug";

    public static bool GetDebugLogEnabled => IsDebug || BuildSettings.Get("DebugLogEnabled") == "true";

    /// <summary>The game's id as the client reports it to the services. Each language can have its own.</summary>
    public static string UserGameId
    {
        get
        {
            var stored = UserDataManager.GetInstance().GetGlobleString(_userGameIdKey, GameId);
            return stored == "0" ? GameId : stored; // 0: the language has no id of its own
        }
        set => UserDataManager.GetInstance().SetGlobleString(_userGameIdKey, value);
    }

    /// <summary>
    /// Compares a version such as "1.0.4" with the game's. Returns 1 if the given version is newer, -1 if it is older, and 0 if it is equal or empty.
    /// </summary>
    public static int CompareVersion(string? version)
    {
        Log.Info($"CompareVersion {version},{AppVersion}");
        if (string.IsNullOrEmpty(version))
        {
            return 0;
        }
        var givenParts = version.Split('.');
        var gameParts = AppVersion.Split('.');
        for (var i = 0; i < Math.Max(givenParts.Length, gameParts.Length); i++)
        {
            var order = GetPart(givenParts, i).CompareTo(GetPart(gameParts, i));
            if (order != 0)
            {
                return order;
            }
        }
        return 0;
    }

    private static int GetPart(string[] parts, int index) =>
        index < parts.Length && int.TryParse(parts[index], out var number) ? number : 0;
}

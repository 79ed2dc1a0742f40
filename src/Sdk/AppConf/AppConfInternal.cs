using System.Globalization;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>An app configuration (the publisher's settings for all players), read from the HTTP header X-Vantor and a JSON document.</summary>
internal sealed class AppConfInternal : VantorPrimaryAppConf
{
    private const string _documentKey = "vantor.sdk.appconf.cache.";
    private const string _headerKey = "vantor.sdk.appconf.headers.";
    private const string _downloadTimeKey = "vantor.sdk.appconf.download.timestamp.";

    private static string GameId => VantorConfigurationManager.Configuration.GameId;

    /// <summary>Whether this is the saved copy of an earlier configuration.</summary>
    public bool IsBackups { get; init; }

    /// <summary>Reads an app configuration. Members that the document lacks get default values.</summary>
    /// <exception cref="Exception">The header is invalid.</exception>
    public static AppConfInternal Create(string header, string document, bool isBackup)
    {
        var configuration = new AppConfInternal { RawString = document, Headers = header, IsBackups = isBackup };
        configuration.ReadHeader();
        configuration.ReadDocument();
        return configuration;
    }

    /// <summary>Returns the saved copy of the configuration with this name; null if there is none, or if its header is damaged.</summary>
    public static AppConfInternal? CreateAppConfFromCache(string name)
    {
        LogInfo("getLocalConf");
        var key = $"{GameId}_{name}";
        if (LocalStorage.ReadString(_documentKey + key) is not { Length: > 0 } document)
        {
            return null;
        }
        try
        {
            var copy = Create(LocalStorage.ReadString(_headerKey + key), document, isBackup: true);
            copy.BackupsTimeStamp = LocalStorage.ReadLong(_downloadTimeKey + key);
            return copy;
        }
        catch (Exception error) // a damaged header can cause any kind of exception
        {
            UniformLogger.Warn(nameof(VantorAppConf), $"the copy can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Saves this configuration under its name, in place of the former copy.</summary>
    public void Serialize(string name)
    {
        var key = $"{GameId}_{name}";
        LocalStorage.WriteString(_documentKey + key, RawString);
        LocalStorage.WriteString(_headerKey + key, Headers);
        LocalStorage.WriteLong(_downloadTimeKey + key, DateTimeHelper.GetNowTimeStamp());
    }

    /// <summary>
    /// Reads the header, such as "7,12,2024-05-01 10:00:00,21,node-a;t=1714557600;ip=16909060". Its parts are the protocol number, the document's id,
    /// when the document was changed, a code for its source, the server that sent it, the time there, and the device's IP address.
    /// </summary>
    private void ReadHeader()
    {
        if (Headers == "")
        {
            LogWarning("header X-Vantor is null.");
            return;
        }
        LogInfo("find X-Vantor.");
        var groups = Headers.Split(';');
        var fields = groups[0].Split(',');
        Id = fields.Length > 1 ? int.Parse(fields[1], CultureInfo.InvariantCulture) : 0;
        UpdateAt = fields.ElementAtOrDefault(2) ?? "";
        Source = ReadSource(fields.ElementAtOrDefault(3));
        if (IsBackups)
        {
            return; // the other values only describe the connection at the time of the download
        }
        ProtocolNumber = fields[0];
        if (fields.Length > 4)
        {
            Node = fields[4];
        }
        else
        {
            LogWarning("appConfig node is null.");
        }
        if (Number(1) is { } time)
        {
            LogInfo($"serviceTime:{time}");
            EasternStandardTime = new(time); // seconds since 1970, in UTC despite the name
        }
        else if (groups.Length > 1)
        {
            LogWarning("appConfig service time is null.");
        }
        ClientIP = Number(2) is { } address ? IPHelper.LongToIp(address) : "";
        LogInfo($"ip:{ClientIP}");

        // Reads the number in a part such as "t=1714557600".
        long? Number(int group) => groups.ElementAtOrDefault(group)?.Split('=') is [_, var number, ..] ? long.Parse(number, CultureInfo.InvariantCulture) : null;
    }

    private static VantorAppSource ReadSource(string? code)
    {
        switch (code)
        {
            case "11":
                return VantorAppSource.Local;
            case "12":
                return VantorAppSource.Rescue;
            case not (null or "21"):
                LogWarning("appConfig source is not define.");
                break;
        }
        return VantorAppSource.Remote;
    }

    private void ReadDocument()
    {
        var document = ReadOrDefault("document", () => JsonNode.Parse(RawString), null);
        MetaData = ReadOrDefault("_", () => AppConfHelper.ParseMetaDataFromJson(document!), "")!;
        GameFlags = MetaData == "" ? 0 : ReadOrDefault("flags", () => (int)JsonNode.Parse(MetaData)!["flags"]!["game"]!, 0);
        LogInfo($"gameFlags:{GameFlags}");
        Maintenance = VantorGameMaintenance.GetGameMaintenance(document, EasternStandardTime);
        AppRatingMode = ReadOrDefault("rating", () => (VantorAppRatingMode)(int)document!["Misc"]!["rating"]!, VantorAppRatingMode.Minimized);
        LogInfo($"modeValue:{(int)AppRatingMode}");
        InformType = RawString == "" ? "" : ReadOrDefault("InformedConsent", () => (string?)document!["InformedConsent"]!["mode"], null) ?? InformType;
        LogInfo($"informType:{InformType}");
    }

    /// <summary>Reads a value, or returns the default if that fails. The game must start even if the document is invalid.</summary>
    private static T? ReadOrDefault<T>(string name, Func<T?> readValue, T? defaultValue)
    {
        try
        {
            return readValue();
        }
        catch (Exception error)
        {
            LogWarning($"{name}: {error.Message}");
            return defaultValue;
        }
    }

    private static void LogInfo(string message) => UniformLogger.Info(nameof(VantorAppConf), message);

    private static void LogWarning(string message) => UniformLogger.Warn(nameof(VantorAppConf), message);
}

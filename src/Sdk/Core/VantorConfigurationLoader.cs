using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Reads the configuration file that is packaged with the game. Errors in the file are mistakes of the build, and abort the start.</summary>
internal sealed class VantorConfigurationLoader
{
    private const string _name = "VantorSDK/conf";

    /// <exception cref="InvalidDataException">The file or a required member is missing.</exception>
    /// <exception cref="ArgumentException">A value is invalid, or a game is listed twice.</exception>
    public VantorConfigurationLoader()
    {
        var text = Resources.Load<TextAsset>(_name);
        var document = JsonNode.Parse(text == null ? throw new InvalidDataException($"{_name} Not Found.") : text.Bytes)!;
        Family = Enum.Parse<Family>((string)GetRequired(document, "family")!);
        InMainlandChina = (bool)GetRequired(document, "in_mainland_china");
        RemoteNotificationServicePlanEnumeration = Enum.Parse<VantorRemoteNotificationServicePlanEnumeration>((string)GetRequired(document, "remote_notification_service_plan")!);
        UseUUIDForcefully = (bool)GetRequired(document, "use_uuid_forcefully");
        IsAutoBind = (bool)GetRequired(document, "is_auto_bind");
        WalletId = (string)GetRequired(document, "wallet_id")!;
        StoreKey = (string)GetRequired(document, "store_key")!;
        var games = GetRequired(GetRequired(document, "game"), "config");
        DefaultSecretKey = (string?)games["default_android"]?["key"] ?? ""; // despite its name, for all devices
        GameConfigs = GetRequired(games, "list").AsArray().ToDictionary(
            static game => (string)GetRequired(game!, "id")!,
            static game => new GameConfig((string?)game!["key"] ?? "", Enum.Parse<IDC>((string)GetRequired(game, "regional_data_center")!)));
    }

    /// <summary>The brand under which the game is published.</summary>
    public Family Family { get; }

    /// <summary>Whether the game runs in mainland China, where players must verify their real names.</summary>
    public bool InMainlandChina { get; }

    /// <summary>The service that sends push messages.</summary>
    public VantorRemoteNotificationServicePlanEnumeration RemoteNotificationServicePlanEnumeration { get; }

    /// <summary>Whether to identify devices by a generated id instead of a hardware id.</summary>
    public bool UseUUIDForcefully { get; }

    /// <summary>Not used.</summary>
    public bool IsAutoBind { get; }

    /// <summary>Marks builds for an app store's reviewers; empty in all other builds.</summary>
    public string WalletId { get; }

    /// <summary>Key that obfuscates the stored session.</summary>
    public string StoreKey { get; }

    /// <summary>Key for signing requests and decrypting the app configuration, for games without a key of their own; may be empty.</summary>
    public string DefaultSecretKey { get; }

    /// <summary>The settings for each game id.</summary>
    public IReadOnlyDictionary<string, GameConfig> GameConfigs { get; }

    private static JsonNode GetRequired(JsonNode parent, string key) => parent[key] ?? throw new InvalidDataException($"{_name} has no {key}");
}

using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>How the SDK is set up: by the game, and by the document that is packaged with it.</summary>
public sealed class VantorConfiguration
{
    private const string _document = "VantorSDK/conf";

    private VantorConfigurationProvider? _game;

    public static VantorConfiguration Current => Shared.Of<VantorConfiguration>();

    public VantorConfigurationProvider Game => _game ?? throw new InvalidOperationException("the SDK is configured before it is used");

    public string GameId => Game.GameId;

    /// <summary>Never logged.</summary>
    public string SecretKey { get; private set; } = "";

    public Family Family { get; private set; }

    public IDC RegionalDataCenter { get; private set; }

    /// <summary>There players must have shown who they are.</summary>
    public bool InMainlandChina { get; private set; }

    public VantorRemoteNotificationServicePlanEnumeration RemoteNotificationServicePlanEnumeration { get; private set; }

    /// <summary>The wallet that a store's reviewers use. Empty for players.</summary>
    public string WalletId { get; private set; } = "";

    public bool InComplianceReview => WalletId != "";

    /// <summary>Scrambles the stored session. The same in every release, or players would lose theirs.</summary>
    internal string StoreKey { get; private set; } = "";

    /// <exception cref="InvalidDataException">The document is missing or doesn't know the game.</exception>
    public void Configurate(VantorConfigurationProvider provider)
    {
        var text = Resources.Load<TextAsset>(_document);
        var document = JsonNode.Parse(text == null ? throw new InvalidDataException($"{_document} Not Found.") : text.Bytes)!;
        var config = document["game"]!["config"]!;
        var game = config["list"]!.AsArray().FirstOrDefault(entry => (string?)entry!["id"] == provider.GameId)
            ?? throw new InvalidDataException($"{_document} doesn't know the game {provider.GameId}");
        _game = provider;
        Family = Read<Family>(document["family"]);
        InMainlandChina = (bool)document["in_mainland_china"]!;
        RemoteNotificationServicePlanEnumeration = Read<VantorRemoteNotificationServicePlanEnumeration>(document["remote_notification_service_plan"]);
        WalletId = (string)document["wallet_id"]!;
        StoreKey = (string)document["store_key"]!;
        RegionalDataCenter = Read<IDC>(game["regional_data_center"]);
        SecretKey = First(provider.SecretKey, (string?)game["key"], (string?)config["default_android"]?["key"]);
    }

    private static T Read<T>(JsonNode? name) where T : struct, Enum => Enum.Parse<T>((string)name!);

    private static string First(params ReadOnlySpan<string?> keys)
    {
        foreach (var key in keys)
        {
            if (!string.IsNullOrEmpty(key))
            {
                return key;
            }
        }
        return "";
    }
}

using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>Lists the agreements, and records which players have signed them or withdrawn their consent.</summary>
internal sealed class PolicyService
{
    /// <summary>The version that requests to this service must name.</summary>
    private const string _version = "1.1";

    private readonly AccountBook _accounts;
    private readonly PagesServer _pages;
    private readonly AgreementFile _file = PlayerStore.ReadEmbedded<AgreementFile>("agreements.json");

    public PolicyService(Gateway gateway, AccountBook accounts, PagesServer pages)
    {
        _accounts = accounts;
        _pages = pages;
        Add("GET /ums/policy/has_agreed", AskForSigning);
        Add("GET /ums/policy/agree", Sign);
        Add("GET /ums/policy/disagree", Withdraw);
        Add("GET /ums/policy/policies", call => List(call, _file.Agreements));
        Add("GET /ums/policy/popup_in_setting_page", ListSigned);

        void Add(string request, Func<WebCall, JsonNode?> answer) => gateway.Add(request, _version, answer);
    }

    /// <summary>Returns the agreements with the texts of the dialog for signing. Refuses if there are none, or if the player has signed all.</summary>
    private JsonObject AskForSigning(WebCall call)
    {
        var account = AccountOf(call);
        if (_file.Agreements.Count == 0)
        {
            throw new RefusedException(AccountRefusal.HasNoAgreements);
        }
        return _file.Agreements.TrueForAll(agreement => HasSigned(account, agreement))
            ? throw new RefusedException(AccountRefusal.HasAgreed)
            : new JsonObject { ["policies"] = List(call, _file.Agreements), ["displayLabels"] = TranslateTexts(call, _file.Signing) };
    }

    private JsonNode? Sign(WebCall call)
    {
        var account = AccountOf(call);
        var signed = ReadAgreements(call.Field("policies"));
        if (signed.Count == 0 || signed.Exists(entry => !_file.Agreements.Exists(agreement => agreement.Id == entry.Id)))
        {
            throw new RefusedException(AccountRefusal.InvalidRequest);
        }
        return _accounts.Change<JsonNode?>(() =>
        {
            signed.ForEach(entry => account.Signed[entry.Id] = entry.InnerVersion);
            return null;
        });
    }

    private JsonNode? Withdraw(WebCall call)
    {
        var account = AccountOf(call);
        return _accounts.Change<JsonNode?>(() =>
        {
            account.Signed.Clear();
            return null;
        });
    }

    /// <summary>Lists the signed agreements of the player who last used the device. The request doesn't name a player.</summary>
    private JsonObject ListSigned(WebCall call)
    {
        var account = _accounts.FindLastPlayedOn(MemberService.DeviceOf(call));
        return new JsonObject
        {
            ["popupPolicies"] = List(call, _file.Agreements.Where(agreement => account != null && HasSigned(account, agreement))),
            ["displayLabels"] = TranslateTexts(call, _file.Withdrawing),
        };
    }

    private Account AccountOf(WebCall call) => _accounts.OfKey(call.Field("access_token"));

    /// <summary>Whether the player has signed an agreement since its last important change, which increases InnerVersion.</summary>
    private static bool HasSigned(Account account, Agreement agreement) => account.Signed.GetValueOrDefault(agreement.Id) >= agreement.InnerVersion;

    private JsonArray List(WebCall call, IEnumerable<Agreement> agreements)
    {
        var game = call.Header("Vantor-GameID"); // two of its digits stand for the player's language
        return [.. agreements.Select(agreement => new JsonObject
        {
            ["id"] = agreement.Id,
            ["title"] = agreement.Title.For(game),
            ["type"] = agreement.Type,
            ["typeLabel"] = agreement.Title.For(game),
            ["showInSettingPage"] = 1,
            ["version"] = agreement.Version,
            ["innerVersion"] = agreement.InnerVersion,
            ["url"] = _pages.AddressOf(agreement.Page, game),
        })];
    }

    private static JsonObject TranslateTexts(WebCall call, Dictionary<string, LocalizedText> texts) =>
        new(texts.Select(text => KeyValuePair.Create(text.Key, (JsonNode?)text.Value.For(call.Header("Vantor-GameID")))));

    /// <summary>Reads the agreements that the player signs. Returns an empty list if the text is invalid.</summary>
    private static List<(int Id, int InnerVersion)> ReadAgreements(string policies)
    {
        try
        {
            return [.. JsonNode.Parse(policies)!.AsArray().Select(static entry => ((int)entry!["id"]!, (int)entry["innerVersion"]!))];
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or NullReferenceException)
        {
            return [];
        }
    }
}

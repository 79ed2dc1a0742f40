using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>Signs players in by their device (as guests) or with a passport, a name that works on several devices. Links passports to accounts.</summary>
internal sealed class MemberService
{
    /// <summary>The version that requests to this service must name.</summary>
    private const string _version = "2.3";

    /// <summary>Names of the two ways to sign in, as the game sends them.</summary>
    private const string _guest = "guest";
    private const string _passport = "vantoraccount";

    private readonly AccountBook _accounts;
    private readonly string _gameKey;

    public MemberService(Gateway gateway, AccountBook accounts, string gameKey)
    {
        _accounts = accounts;
        _gameKey = gameKey;
        Add("GET /ums/member/binding/guest", call => DescribeOwner(_accounts.FindForDevice(DeviceOf(call))));
        Add("POST /ums/member/access_token/guest", call => LogIn(call, _accounts.FindForDevice(DeviceOf(call)), _guest));
        Add("POST /ums/member/guest", call => LogIn(call, _accounts.GetOrCreateForDevice(DeviceOf(call)), _guest));
        Add("GET /ums/member/binding/platform", call => DescribeOwner(_accounts.OfPassport(PassportOf(call))));
        Add("POST /ums/member/access_token/platform", call => LogIn(call, _accounts.OfPassport(PassportOf(call)), _passport));
        Add("POST /ums/member/platform", call => LogIn(call, _accounts.GetOrCreateForPassport(PassportOf(call)), _passport));
        Add("GET /ums/member/access_token/get", Renew);
        Add("GET /ums/member/binding", ListBindings);
        Add("POST /ums/member/binding/with_platform", Bind);
        Add("POST /ums/member/sso_token", GiveWebToken);

        void Add(string request, Func<WebCall, JsonNode?> answer) => gateway.Add(request, _version, answer);
    }

    public static string DeviceOf(WebCall call) => call.Header("Vantor-UDID");

    /// <summary>Returns the id of an account; 0 if there is none.</summary>
    private static JsonObject DescribeOwner(Account? account) => new() { ["vantorid"] = TextOf(account?.Id ?? 0) };

    private static string TextOf(ulong id) => id.ToString(CultureInfo.InvariantCulture);

    /// <summary>Signs the player in, and returns the access key.</summary>
    /// <param name="type">How the player signs in: <see cref="_guest"/> or <see cref="_passport"/>.</param>
    private JsonObject LogIn(WebCall call, Account? account, string type) => new()
    {
        ["access_token"] = _accounts.LogIn(account ?? throw new RefusedException(AccountRefusal.HasNoAccount), DeviceOf(call)),
        ["vantorid"] = TextOf(account.Id),
        ["token_info"] = new JsonObject { ["type"] = type, ["lifecycle"] = AccountBook.KeyLifetime, ["key"] = type == _guest ? "" : account.Passport },
    };

    /// <summary>Extends the lifetime of the player's access key.</summary>
    private JsonObject Renew(WebCall call)
    {
        _accounts.LogIn(AccountOf(call), DeviceOf(call)); // keeps the key, because it is still valid
        return new JsonObject { ["lifecycle"] = AccountBook.KeyLifetime };
    }

    private JsonArray ListBindings(WebCall call)
    {
        var account = AccountOf(call);
        var bindings = new JsonArray();
        if (account.Device != "" && IsRequested(_guest))
        {
            // Only the account's own device gets the device's id. Other devices get the hash of the id.
            var device = account.Device == AccountBook.Hash(DeviceOf(call)) ? DeviceOf(call) : account.Device;
            bindings.Add(DescribeBinding(_guest, device, ""));
        }
        if (account.Passport != "" && IsRequested(_passport))
        {
            bindings.Add(DescribeBinding(_passport, account.Passport, account.Passport));
        }
        return bindings;

        bool IsRequested(string type) => call.Field("type") is var types && (types == "" || types.Split(',').Contains(type));
    }

    /// <summary>Links a passport to the player's account.</summary>
    private JsonObject Bind(WebCall call)
    {
        var account = AccountOf(call);
        var passport = PassportOf(call);
        return _accounts.Change(() =>
        {
            if (_accounts.OfPassport(passport) is { } owner && owner != account)
            {
                throw new RefusedException(AccountRefusal.PassportIsTaken, new JsonObject { ["bound_vantorid"] = TextOf(owner.Id) });
            }
            account.Passport = account.Passport == "" || account.Passport == passport ? passport : throw new RefusedException(AccountRefusal.HasOtherPassport);
            return DescribeBinding(_passport, passport, passport);
        });
    }

    /// <summary>Returns a token by which web pages recognise the player, and when it expires.</summary>
    private JsonObject GiveWebToken(WebCall call)
    {
        var (token, expires) = _accounts.WebTokenOf(AccountOf(call));
        return new JsonObject { ["sso_token"] = token, ["expires_at"] = expires };
    }

    private Account AccountOf(WebCall call) => _accounts.OfKey(call.Field("access_token"));

    private static JsonObject DescribeBinding(string type, string key, string label) => new() { ["type"] = type, ["key"] = key, ["label"] = label };

    /// <summary>
    /// Returns the passport's name from a request. The request contains it as a token: the name, a dot, and the name's signature with the game's key.
    /// </summary>
    private string PassportOf(WebCall call)
    {
        var invalid = new RefusedException(AccountRefusal.PassportInvalid);
        try
        {
            var token = call.Field("type") == _passport ? (string?)JsonNode.Parse(call.Field("platform_token"))?["token"] ?? "" : "";
            var name = token[..Math.Max(token.LastIndexOf('.'), 0)];
            var signature = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(_gameKey), Encoding.UTF8.GetBytes($"passport:{name}")));
            return name != "" && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes($"{name}.{signature}"), Encoding.UTF8.GetBytes(token)) ? name : throw invalid;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            throw invalid;
        }
    }
}

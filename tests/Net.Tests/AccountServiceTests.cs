using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using Vantor.LocalServices;

namespace Vantor.Net.Tests;

/// <summary>Checks that the account services only accept valid, signed requests, and that a player never gets two accounts, or another player's.</summary>
/// <remarks>A passport is a name with which a player signs in on several devices.</remarks>
public sealed class AccountServiceTests : IDisposable
{
    /// <summary>The code for a request with a valid signature but a wrong date.</summary>
    private const int _wrongDate = 80000001;

    private const int _secondsADay = 86_400;

    /// <summary>The key with which the game signs its requests. Players have access keys, which the servers issue.</summary>
    private const string _gameKey = "the game's key";

    // Versions of the two services, which each request must name.
    private const string _memberVersion = "2.3";
    private const string _policyVersion = "1.1";

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly ManualClock _clock = new();
    private readonly ConcurrentQueue<string> _log = new();
    private LocalServers _servers;
    private SignedClient _client;

    public AccountServiceTests()
    {
        _servers = StartServers();
        _client = Client();
    }

    public void Dispose()
    {
        _client.Dispose();
        _servers.Dispose();
        TestWait.DeleteFolder(_folder);
    }

    [Fact]
    public void Device_gets_only_one_account()
    {
        Assert.Equal("0", Text(_client.Ask("GET /ums/member/binding/guest", _memberVersion).Data, "vantorid")); // the device has no account yet
        Assert.NotEqual(0, _client.Ask("POST /ums/member/access_token/guest", _memberVersion).Code); // so nobody can sign in on it

        var (account, key) = SignIn(_client);
        Assert.Equal((account, key), SignIn(_client));
        Assert.Equal(account, Text(_client.Ask("GET /ums/member/binding/guest", _memberVersion).Data, "vantorid"));
        using (var other = Client())
        {
            Assert.NotEqual(account, SignIn(other).Account);
        }

        Restart();
        Assert.Equal((account, key), ReadLogin(_client.Ask("POST /ums/member/access_token/guest", _memberVersion).Data));
        Assert.True(_servers.Accounts.CanLogIn(ulong.Parse(account), key));
        Assert.False(_servers.Accounts.CanLogIn(ulong.Parse(account), ""));
    }

    [Fact]
    public void Account_is_created_once_even_if_answers_are_lost()
    {
        foreach (var fault in (WebFault[])
            [WebFault.Lost, WebFault.ClosedMidAnswer, WebFault.HalfAnswer, WebFault.Failure, WebFault.HtmlPage, WebFault.Endless])
        {
            _servers.Accounts.SimulatedFault = _ => fault;
            Assert.ThrowsAny<Exception>(() => SignIn(_client));
        }
        _servers.Accounts.SimulatedFault = null;
        Assert.Equal("100001", SignIn(_client).Account);
        using var other = Client();
        Assert.Equal("100002", SignIn(other).Account);
    }

    [Fact]
    public void Player_who_creates_an_account_keeps_the_island_and_needs_a_key()
    {
        using var game = new GameClient();
        game.Connect(_servers.LoginPort); // as player 7, without an account
        game.Until(() => game.Logins.Count == 1);

        var (account, key) = SignIn(_client);
        Assert.Equal("7", account);
        game.Connect(_servers.LoginPort); // refused, because the access key is missing
        game.Until(() => game.Refusals.Count == 1);
        game.Net.ConnectServer("127.0.0.1", _servers.LoginPort, UserId: 7, Version: "5", SignedClient.Game, ClientSign: 0, key);
        game.Until(() => game.Logins.Count == 2);
    }

    [Fact]
    public void Players_without_an_account_are_refused_once_an_account_exists()
    {
        const int playerWithoutAccount = 8;
        Assert.True(_servers.Accounts.CanLogIn(playerWithoutAccount, ""));
        SignIn(_client); // creates the first account
        Assert.False(_servers.Accounts.CanLogIn(playerWithoutAccount, ""));
    }

    [Fact]
    public void Requests_with_a_wrong_signature_are_refused()
    {
        SendForged("another key", key: "guessed");
        SendForged("no key at all", key: "");
        SendForged("a device that isn't signed", unsigned: "Vantor-UDID");
        SendForged("a body that isn't signed", unsigned: "Digest");
        SendForged("another body", change: static request => request.Content = new ByteArrayContent("a=c"u8.ToArray()) { Headers = { ContentType = new("application/x-www-form-urlencoded") } });
        SendForged("another address", change: static request => request.RequestUri = new Uri($"{request.RequestUri}?a=1"));
        SendForged("another device", change: static request => Replace(request, "Vantor-UDID", "0123456789abcdef0123456789abcdef"));
        SendForged("another game", change: static request => Replace(request, "Vantor-GameID", "1"));
        SendForged("no signature", change: static request => request.Headers.Remove("Authorization"));
        Assert.Equal("0", Text(_client.Ask("GET /ums/member/binding/guest", _memberVersion).Data, "vantorid")); // no request has created an account

        void SendForged(string description, string key = _gameKey, string unsigned = "", Action<HttpRequestMessage>? change = null)
        {
            using var client = new SignedClient(_servers.Accounts.Settings["AccountServer"], key, _clock) { Device = _client.Device, ChangeRequest = change, UnsignedHeader = unsigned };
            var (status, text) = client.Send("POST /ums/member/guest", _memberVersion, [("a", "b")]);
            Assert.True(status == 401 && (int)JsonNode.Parse(text)!["code"]! != _wrongDate, description);
        }
    }

    [Fact]
    public void Wrong_clock_is_reported_only_if_dates_are_checked()
    {
        _servers.Accounts.ClockError = 3600;
        SignIn(_client);
        _servers.Accounts.ChecksDates = true;
        var (status, text) = _client.Send("POST /ums/member/guest", _memberVersion, []);
        Assert.Equal((401, "api_gateway", _wrongDate), (status, Text(JsonNode.Parse(text), "type"), (int)JsonNode.Parse(text)!["code"]!));
    }

    [Fact]
    public void Ban_ends_when_a_wrong_clock_is_corrected()
    {
        var account = ulong.Parse(SignIn(_client).Account);
        _servers.Accounts.ClockError = 365 * _secondsADay;
        _servers.Accounts.Ban(account, 3600);
        Assert.True(_servers.Accounts.IsBanned(account));
        _servers.Accounts.ClockError = 0;
        Assert.False(_servers.Accounts.IsBanned(account));
    }

    [Fact]
    public void Access_key_expires_30_days_after_its_last_renewal()
    {
        var (_, key) = SignIn(_client);
        _clock.Pass(29 * _secondsADay);
        var renewal = _client.Ask("GET /ums/member/access_token/get", _memberVersion, ("access_token", key)).Data!;
        Assert.Equal(30 * _secondsADay, (int)renewal["lifecycle"]!);

        _clock.Pass(29 * _secondsADay);
        string[] requestsWithoutRenewal = ["GET /ums/member/binding", "POST /ums/member/sso_token"]; // the second returns a token for web pages
        Assert.All(requestsWithoutRenewal, request => Assert.Equal(0, _client.Ask(request, _memberVersion, ("access_token", key)).Code)); // the key is still valid
        _clock.Pass(2 * _secondsADay);
        string[] requestsWithKey = ["GET /ums/member/access_token/get", "GET /ums/member/binding", "POST /ums/member/sso_token", "POST /ums/member/binding/with_platform"];
        Assert.All(requestsWithKey, request =>
            Assert.Equal((int)AccountRefusal.KeyInvalid, _client.Ask(request, _memberVersion, [("access_token", key), .. Passport("Ann")]).Code));
        Assert.NotEqual(key, SignIn(_client).Key); // signing in again brings a new key
    }

    /// <summary>With a web token, the pages of the game recognise the player: they contain the account's id.</summary>
    [Fact]
    public void Web_token_is_accepted_five_minutes_longer_than_announced()
    {
        var (account, key) = SignIn(_client);
        _clock.Pass(29 * _secondsADay); // the access key is valid for one more day, the web token for longer
        var token = _client.Ask("POST /ums/member/sso_token", _memberVersion, ("access_token", key)).Data!;
        var announcedEnd = (long)token["expires_at"]!;

        _clock.Pass(announcedEnd + 299 - _clock.Seconds);
        Assert.NotEqual(key, SignIn(_client).Key); // the new access key doesn't end the web token
        Assert.Contains(account, ReadForum());
        _clock.Pass(1);
        Assert.DoesNotContain(account, ReadForum());

        string ReadForum() => Download($"{_servers.Accounts.Settings["PagesServer"]}/game/forum/{SignedClient.Game}?sso_token={Text(token, "sso_token")}&uid={account}");
    }

    [Fact]
    public void Passport_opens_the_same_account_on_any_device()
    {
        var passport = Passport("ann@example.com");
        var (account, key) = SignIn(_client);
        using var phone = Client();
        SignIn(phone); // gives the phone an account of its own; the passport must still open the first account
        Assert.Equal("0", Text(phone.Ask("GET /ums/member/binding/platform", _memberVersion, passport).Data, "vantorid")); // the passport belongs to no account yet

        Assert.Equal("ann@example.com", Text(Link(_client, key, passport).Data, "label"));

        Assert.Equal((account, key), ReadLogin(phone.Ask("POST /ums/member/access_token/platform", _memberVersion, passport).Data));
        Assert.Equal((account, key), ReadLogin(phone.Ask("POST /ums/member/platform", _memberVersion, passport).Data)); // would create an account if the passport had none
        var links = _client.Ask("GET /ums/member/binding", _memberVersion, ("access_token", key), ("type", "guest,facebook,vantoraccount")).Data!.AsArray();
        Assert.Equal([("guest", _client.Device), ("vantoraccount", "ann@example.com")], links.Select(static link => (Text(link, "type"), Text(link, "key"))));
    }

    [Fact]
    public void Passport_can_be_linked_to_only_one_account()
    {
        var (account, key) = SignIn(_client);
        Link(_client, key, Passport("Ann"));
        using var phone = Client();
        var (otherAccount, otherKey) = SignIn(phone);
        Assert.NotEqual(account, otherAccount);
        var (code, owner) = Link(phone, otherKey, Passport("Ann"));
        Assert.Equal(((int)AccountRefusal.PassportIsTaken, account), (code, Text(owner, "bound_vantorid")));
        Assert.Equal((account, key), ReadLogin(phone.Ask("POST /ums/member/platform", _memberVersion, Passport("Ann")).Data)); // still opens the first account
    }

    [Fact]
    public void Invalid_passports_are_refused()
    {
        Link(_client, SignIn(_client).Key, Passport("Ann")); // a forged passport must not open this account
        string[] invalidTokens = [SignedClient.CreatePassportToken("Ann", "guessed"), "{}", "[]", "nonsense", "{\"token\":\"Ann\"}", "{\"token\":7}"];
        Assert.All(invalidTokens, token =>
            Assert.Equal((int)AccountRefusal.PassportInvalid, _client.Ask("POST /ums/member/platform", _memberVersion, ("type", "vantoraccount"), ("platform_token", token)).Code));
    }

    /// <summary>The request has_agreed returns the code 0 and the agreements that the player hasn't signed. If all are signed, the code is HasAgreed.</summary>
    [Fact]
    public void Agreements_are_requested_until_signed_and_after_a_withdrawal()
    {
        var key = ("access_token", SignIn(_client).Key);
        var (code, data) = _client.Ask("GET /ums/policy/has_agreed", _policyVersion, key);
        var agreements = data!["policies"]!.AsArray();
        Assert.Equal((0, 3), (code, agreements.Count));
        Assert.Contains("Terms of use", Download(Text(agreements[0], "url")));

        const string unknownAgreement = """[{ "id": 9, "innerVersion": 1 }]""";
        Assert.NotEqual(0, _client.Ask("GET /ums/policy/agree", _policyVersion, key, ("policies", unknownAgreement)).Code);
        Assert.Equal(0, _client.Ask("GET /ums/policy/agree", _policyVersion, key, ("policies", agreements.ToJsonString())).Code);
        Assert.Equal((int)AccountRefusal.HasAgreed, _client.Ask("GET /ums/policy/has_agreed", _policyVersion, key).Code);
        Assert.Equal(3, _client.Ask("GET /ums/policy/popup_in_setting_page", _policyVersion).Data!["popupPolicies"]!.AsArray().Count);
        Assert.Equal(0, _client.Ask("GET /ums/policy/disagree", _policyVersion, key).Code);
        Assert.Equal(0, _client.Ask("GET /ums/policy/has_agreed", _policyVersion, key).Code);
        Assert.Equal((int)AccountRefusal.KeyInvalid, _client.Ask("GET /ums/policy/agree", _policyVersion, ("access_token", "guessed")).Code);
    }

    [Theory]
    [InlineData("10000100001", "Terms of use")]
    [InlineData("10001900001", "用户协议")]
    [InlineData("10000200001", "使用條款")]
    [InlineData("1", "Terms of use")]
    public void Game_id_selects_the_language_of_pages(string gameId, string title) =>
        Assert.Contains(title, Download($"{_servers.Accounts.Settings["PagesServer"]}/terms/{gameId}"));

    [Fact]
    public void Secrets_are_neither_logged_nor_saved()
    {
        var (_, key) = SignIn(_client);
        var token = Text(_client.Ask("POST /ums/member/sso_token", _memberVersion, ("access_token", key)).Data, "sso_token");
        Download($"{_servers.Accounts.Settings["PagesServer"]}/game/service/{SignedClient.Game}?sso_token={token}");
        _client.Send("GET /ums/missing", _memberVersion, [("access_token", key)]);
        _client.Ask("GET /ums/member/binding", _memberVersion, ("access_token", key + "x"));
        _servers.Dispose();

        var saved = Directory.GetFiles(_folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText);
        Assert.All(saved.Concat(_log), text => Assert.All([key, token, _client.Device], secret => Assert.DoesNotContain(secret, text)));
    }

    private LocalServers StartServers() => new(_folder, new() { Clock = _clock, Log = _log.Enqueue, GameKey = _gameKey });

    /// <summary>Returns a client for the given device, or for a new one.</summary>
    private SignedClient Client(string? device = null) =>
        device == null ? new(_servers.Accounts.Settings["AccountServer"], _gameKey, _clock) : new(_servers.Accounts.Settings["AccountServer"], _gameKey, _clock) { Device = device };

    private void Restart()
    {
        _servers.Dispose();
        _servers = StartServers();
        var device = _client.Device;
        _client.Dispose();
        _client = Client(device);
    }

    /// <summary>Signs in to the device's account, which is created if it doesn't exist.</summary>
    private static (string Account, string Key) SignIn(SignedClient client) => ReadLogin(client.Ask("POST /ums/member/guest", _memberVersion).Data);

    /// <summary>Returns the fields of a request that name a passport and prove that it is valid.</summary>
    private static (string, string)[] Passport(string name) => [("type", "vantoraccount"), ("platform_token", SignedClient.CreatePassportToken(name, _gameKey))];

    /// <summary>Links a passport to the account of an access key.</summary>
    private static (int Code, JsonNode? Data) Link(SignedClient client, string accessKey, (string, string)[] passport) =>
        client.Ask("POST /ums/member/binding/with_platform", _memberVersion, [("access_token", accessKey), .. passport]);

    private static (string Account, string Key) ReadLogin(JsonNode? data) => (Text(data, "vantorid"), Text(data, "access_token"));

    private static string Text(JsonNode? data, string name) => (string)data![name]!;

    private static string Download(string address)
    {
        using var http = new HttpClient();
        using var answer = http.Send(new HttpRequestMessage(HttpMethod.Get, address));
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return reader.ReadToEnd();
    }

    private static void Replace(HttpRequestMessage request, string header, string value)
    {
        request.Headers.Remove(header);
        request.Headers.Add(header, value);
    }
}

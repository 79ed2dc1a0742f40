using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Vantor.LocalServices;

namespace Vantor.Net.Tests;

/// <summary>Tests web services: configuration, app store addresses, ratings, incident reports and statistics.</summary>
public sealed class WebServiceTests : IDisposable
{
    private const string _key = "the game's key";

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly ManualClock _clock = new();
    private readonly HttpClient _http = new();
    private readonly LocalServers _servers;
    private readonly SignedClient _client;

    public WebServiceTests()
    {
        _servers = new LocalServers(_folder, new() { Clock = _clock, GameKey = _key });
        _client = new SignedClient(Setting("AccountServer"), _key, _clock);
    }

    public void Dispose()
    {
        _http.Dispose();
        _client.Dispose();
        _servers.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void Configuration_contains_the_time_and_the_gateways_address()
    {
        var (status, headers, text) = Send("GET", $"{Setting("ConfigServer")}/appconf/{SignedClient.Game}/server_config?v=4");
        Assert.Equal(200, status);
        // Protocol, id, last update, source and server of the configuration; then the time, and the player's address 127.0.0.1 as a number.
        Assert.Matches($@"^4,\d+,[^,]+,21,\w+;t={_clock.Seconds};ip=2130706433$", headers["X-Vantor"]);
        var document = JsonNode.Parse(text)!;
        Assert.Equal("0", (string)document["Update"]!["isMaintain"]!["state"]!);
        // The game reaches the account services through the gateway, whose address is encrypted here.
        var meta = Decrypt((string)document["_"]!);
        Assert.Equal(Setting("AccountServer"), $"http://{meta["apis"]!["v1"]!["prefixes"]![0]![1]}");

        var again = Send("GET", $"{Setting("ConfigServer")}/appconf/{SignedClient.Game}/server_config?v=4", ("X-If-None-Match", headers["X-ETag"]));
        // "Not modified" (304) comes in a header of the answer, whose own status is 200.
        Assert.Equal((200, "304", ""), (again.Status, again.Headers["X-Status"], again.Text));
        File.WriteAllText(Path.Combine(_folder, "configuration.json"), """{ "Update": { "isMaintain": { "state": "1" } } }""");
        var changed = Send("GET", $"{Setting("ConfigServer")}/appconf/{SignedClient.Game}/server_config?v=4", ("X-If-None-Match", headers["X-ETag"]));
        Assert.Contains("\"state\":\"1\"", changed.Text);
        // The gateway only answers signed requests.
        Assert.Equal(401, Send("GET", $"{Setting("AccountServer")}/appconf/{SignedClient.Game}/server_config?v=4").Status);
    }

    [Fact]
    public void App_store_address_requires_a_signed_request()
    {
        var address = $"{Setting("ConfigServer")}/appdist/{SignedClient.Game}";
        var signedText = $"Resource={new Uri(address).AbsolutePath}&Vantor-GameId={SignedClient.Game}&Vantor-NonceStr=5&Vantor-UDID=a&Vantor-UIID=b";
        Assert.Equal(200, AskWithSignatureOf(signedText + _key));
        Assert.Equal(401, AskWithSignatureOf(signedText));

        int AskWithSignatureOf(string text) => Send("GET", address, ("Vantor-GameId", SignedClient.Game), ("Vantor-NonceStr", "5"), ("Vantor-UDID", "a"), ("Vantor-UIID", "b"), ("Vantor-Ver", "1.0"), ("Vantor-Sign", Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text))))).Status;
    }

    [Fact]
    public void Ratings_and_incidents_are_saved_if_they_are_signed()
    {
        const string signedText = "content=a & b = c&game_id=1&star=4&timestamp=5&type_id=1&vantorid=7";
        (string, string)[] fields = [("game_id", "1"), ("vantorid", "7"), ("content", "a & b = c"), ("timestamp", "5"), ("type_id", "1"), ("star", "4")];
        Assert.Equal(0, _client.Ask("POST /report_center/report_info/score/do", "", [.. fields, ("sign", Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(signedText))))]).Code);
        Assert.NotEqual(0, _client.Ask("POST /report_center/report_info/score/do", "", [.. fields, ("sign", "")]).Code);

        (string, string)[] incident = [("gid", "1"), ("device_id", "d"), ("device_mode", "m"), ("device_platform", "3"), ("summary", "it fell")];
        var sign = Convert.ToHexStringLower(HMACMD5.HashData(Encoding.UTF8.GetBytes(Setting("ReportKey")), "device_id=d&device_mode=m&device_platform=3&gid=1&summary=it fell"u8));
        // The log begins like the line that separates the parts of the form, but must still be saved completely.
        var (status, text) = _client.Send("POST /report_center/app_bug_collect/collect", "", [.. incident, ("sign", sign)], "\r\n--log"u8.ToArray());
        Assert.Equal((200, """{"error":{"code":0}}"""), (status, text));
        Assert.Contains("\"Number\": 7", File.ReadAllText(Path.Combine(_folder, "accounts", "incidents.json"))); // the size of the attached log
    }

    [Fact]
    public void Events_require_a_valid_stream_and_signature()
    {
        var access = Setting("EventKey").Split(';');
        var (keyId, key, region) = (access[0], access[1], access[2]); // access[3], the stream, isn't needed
        Assert.Equal((200, 403, 404), (Write("default", key), Write("default", "guessed"), Write("missing", key)));
        Assert.Equal(["one", "two"], _servers.Accounts.Events);

        int Write(string stream, string secret)
        {
            var records = "one\ntwo\n"u8.ToArray();
            return Send("POST", $"{Setting("EventServer")}/{region}/{stream}", records, ("Authorization", $"{keyId} {Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.ASCII.GetBytes(secret), records))}")).Status;
        }
    }

    private string Setting(string name) => _servers.Accounts.Settings[name];

    private (int Status, Dictionary<string, string> Headers, string Text) Send(string method, string address, params (string Name, string Value)[] headers) => Send(method, address, null, headers);

    private (int Status, Dictionary<string, string> Headers, string Text) Send(string method, string address, byte[]? body, params (string Name, string Value)[] headers)
    {
        using var request = new HttpRequestMessage(new HttpMethod(method), address) { Content = body == null ? null : new ByteArrayContent(body) };
        Array.ForEach(headers, header => request.Headers.TryAddWithoutValidation(header.Name, header.Value));
        using var answer = _http.Send(request);
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return ((int)answer.StatusCode, answer.Headers.ToDictionary(static header => header.Key, static header => header.Value.First()), reader.ReadToEnd());
    }

    private static JsonNode Decrypt(string text)
    {
        const int nonceLength = 12;
        const int tagLength = 16;
        var all = Convert.FromBase64String(text); // the nonce, the encrypted text and the tag
        var plain = new byte[all.Length - nonceLength - tagLength];
        using var aes = new AesGcm(SHA256.HashData(Encoding.UTF8.GetBytes(_key)), tagLength);
        aes.Decrypt(all.AsSpan(0, nonceLength), all.AsSpan(nonceLength, plain.Length), all.AsSpan(nonceLength + plain.Length), plain);
        return JsonNode.Parse(plain)!;
    }
}

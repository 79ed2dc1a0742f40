using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>
/// Serves the configuration that the game loads at each start. Sections of configuration.json in the servers' folder replace the built-in sections.
/// </summary>
/// <param name="meta">Returns the part that only the SDK reads. It contains keys, so it is sent encrypted.</param>
internal sealed class ConfigurationService(string file, Func<JsonObject> meta, PagesServer pages, ServiceClock clock, string gameKey, Action<string> log)
{
    /// <summary>Sent in a header if the client already has the latest configuration. The client would take the real HTTP status 304 for an error.</summary>
    private const string _notModifiedStatus = "304";

    private static readonly JsonDocumentOptions _lenient = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <summary>Answers "GET /appconf/{game id}/{name}?v=4", where 4 is the version of the format.</summary>
    /// <param name="path">The requested path, without the secret prefix that <see cref="AccountServices"/> checks.</param>
    public WebAnswer Answer(WebCall call, string path)
    {
        if (call.Method != "GET" || call.Query.GetValueOrDefault("v") != "4"
            || path.Split('/') is not ["", "appconf", var gameId, _] || !ulong.TryParse(gameId, out _))
        {
            return WebAnswer.Missing;
        }
        var document = PlayerStore.ReadEmbedded<JsonObject>("configuration.json");
        // The game replaces #gameid#.
        document["LinkUrl"] = new JsonObject { ["mediaUrl"] = pages.AddressOf("media", gameId), ["gameGuideUrl"] = pages.AddressOf("guide", "#gameid#") };
        foreach (var (name, section) in ReadFile())
        {
            document[name] = section?.DeepClone();
        }
        Translate(document["Messages"]?["content"] as JsonObject ?? [], gameId);
        var metaText = meta().ToJsonString();
        var tag = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(document.ToJsonString() + metaText)));
        var updated = (File.Exists(file) ? File.GetLastWriteTimeUtc(file) : DateTime.UnixEpoch).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        var headers = new Dictionary<string, string>
        {
            // X-Vantor lists the configuration's protocol (4), id (1), last update, source (21: remote) and server. The ip is 127.0.0.1 as a number.
            ["X-Vantor"] = $"4,1,{updated},21,local;t={clock.Seconds};ip=2130706433",
            ["X-ETag"] = tag,
        };
        if (call.Header("X-If-None-Match") == tag)
        {
            headers["X-Status"] = _notModifiedStatus;
            return new WebAnswer([]) { Headers = headers };
        }
        document["_"] = Encipher(metaText);
        return WebAnswer.Of(document) with { Headers = headers };
    }

    /// <summary>Chooses the player's language for texts that are given in English and Chinese. The game id contains this language.</summary>
    private static void Translate(JsonObject texts, string gameId)
    {
        foreach (var (name, words) in texts.ToArray())
        {
            if (words is JsonObject)
            {
                texts[name] = words.Deserialize<LocalizedText>()!.For(gameId);
            }
        }
    }

    /// <summary>Returns the sections of the file in the servers' folder; empty if there is no file, or if it is invalid.</summary>
    private JsonObject ReadFile()
    {
        try
        {
            return File.Exists(file) ? JsonNode.Parse(File.ReadAllText(file), documentOptions: _lenient)!.AsObject() : [];
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            log($"{file} can't be read: {error.Message}");
            return [];
        }
    }

    /// <summary>Encrypts a text with the game's key.</summary>
    private string Encipher(string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var (nonce, cipher, tag) = (RandomNumberGenerator.GetBytes(12), new byte[plain.Length], new byte[16]);
        using var aes = new AesGcm(SHA256.HashData(Encoding.UTF8.GetBytes(gameKey)), tag.Length);
        aes.Encrypt(nonce, plain, cipher, tag);
        return Convert.ToBase64String([.. nonce, .. cipher, .. tag]);
    }
}

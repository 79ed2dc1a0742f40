using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>Tells the game in which store it is sold and rated. These requests are signed in another way than those to the other web services.</summary>
/// <param name="gameKey">The secret key with which the game signs its requests; empty if none is set, and all requests are refused.</param>
internal sealed class AppStoreLookup(PagesServer pages, string gameKey, Action<string> log)
{
    /// <summary>Headers that are part of the signature.</summary>
    private static readonly string[] _signedHeaders = ["Vantor-GameId", "Vantor-NonceStr", "Vantor-UDID", "Vantor-UIID"];

    /// <summary>Answers "GET /appdist/{game id}", which can be followed by a store's name.</summary>
    /// <param name="path">The requested path, without the secret prefix that <see cref="AccountServices"/> checks.</param>
    public WebAnswer Answer(WebCall call, string path)
    {
        if (call.Method != "GET" || path.Split('/') is not ["", "appdist", var game, ..] || game == "")
        {
            return WebAnswer.Missing;
        }
        if (gameKey == "" || call.Header("Vantor-Ver") != "1.0" || Array.Exists(_signedHeaders, name => call.Header(name) == "") || call.Header("Vantor-Sign") != SignatureOf(call))
        {
            log($"store lookup: the signature of {call.Path} is invalid");
            return new WebAnswer([], 401);
        }
        var store = new JsonObject { ["name"] = "Island Store", ["bundle_id"] = $"island.{game}", ["web_url"] = pages.AddressOf("store", game) };
        return WebAnswer.Of(new JsonObject { ["error"] = new JsonObject { ["code"] = 0 }, ["data"] = new JsonObject { ["store"] = store } });
    }

    private string SignatureOf(WebCall call)
    {
        var signed = _signedHeaders.ToDictionary(static name => name, call.Header);
        signed["Resource"] = call.Path.Replace("/api/", ""); // the game signs paths without "/api/"
        foreach (var (name, value) in call.Query)
        {
            signed[name] = value;
        }
        var text = string.Join('&', signed.OrderBy(static pair => pair.Key, StringComparer.Ordinal).Select(static pair => $"{pair.Key}={pair.Value}"));
        return Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text + gameKey)));
    }
}

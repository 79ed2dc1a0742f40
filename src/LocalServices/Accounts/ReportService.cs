using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>Receives players' opinions about the game, and reports of incidents. Doesn't keep the reports' log files.</summary>
internal sealed class ReportService
{
    private const int _maxReports = 100;
    private const string _opinions = "opinions";
    private const string _incidents = "incidents";

    private readonly PlayerStore _store;

    public ReportService(Gateway gateway, PlayerStore store)
    {
        _store = store;
        gateway.Add("POST /report_center/report_info/score/do", version: "", SaveOpinion);
        gateway.Add("POST /report_center/app_bug_collect/collect", version: "", SaveIncident);
    }

    /// <summary>Key with which the game signs reports of incidents.</summary>
    public string Key { get; } = RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyz0123456789", 35);

    private JsonNode? SaveOpinion(WebCall call)
    {
        // Opinions are signed without a key.
        var isSigned = call.Field("sign") == Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(SignedText(call))));
        if (!isSigned || call.Field("content") == "" || !ulong.TryParse(call.Field("vantorid"), out var account) || !int.TryParse(call.Field("star"), out var star) || star is < 1 or > 5)
        {
            throw new RefusedException(AccountRefusal.InvalidRequest);
        }
        SaveReport(_opinions, new Report(account, star, call.Field("content")));
        return null;
    }

    private JsonNode? SaveIncident(WebCall call)
    {
        var signature = HMACMD5.HashData(Encoding.UTF8.GetBytes(Key), Encoding.UTF8.GetBytes(SignedText(call)));
        if (call.Field("sign") != Convert.ToHexStringLower(signature) || call.Field("gid") == "" || call.Field("device_id") == "")
        {
            throw new RefusedException(AccountRefusal.InvalidRequest);
        }
        _ = ulong.TryParse(call.Field("vantorid"), out var account);
        SaveReport(_incidents, new Report(account, call.Files.Values.Sum(static file => file.Length), call.Field("summary")));
        return null;
    }

    /// <summary>Returns the text to be signed: all form fields except the signature, decoded and sorted by name.</summary>
    private static string SignedText(WebCall call) =>
        string.Join('&', call.Form.Where(static field => field.Key != "sign").OrderBy(static field => field.Key, StringComparer.Ordinal).Select(static field => $"{field.Key}={field.Value}"));

    private void SaveReport(string name, Report report)
    {
        lock (_store)
        {
            var reports = _store.Load<List<Report>>(name) ?? [];
            reports.Add(report);
            _store.Save(name, reports.TakeLast(_maxReports).ToList());
            if (!_store.Commit())
            {
                throw new IOException($"{name} can't be saved");
            }
        }
    }

    /// <summary>A player's opinion about the game, or the report of an incident.</summary>
    /// <param name="Account">The player's account; 0 if the player hadn't signed in yet.</param>
    /// <param name="Number">Stars of an opinion, or size of an incident's files in bytes.</param>
    private sealed record Report(ulong Account, int Number, string Text);
}

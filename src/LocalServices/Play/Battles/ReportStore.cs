using System.Text.RegularExpressions;
using BattleServerMsg;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// Saves the reports of battles between players, from which the game can replay them, and serves them over HTTP. Keeps the latest 100.
/// </summary>
internal sealed partial class ReportStore : IDisposable
{
    private const int _maxReports = 100;

    private readonly Lock _gate = new();
    private readonly string _folder;
    private readonly Action<string> _log;
    private readonly WebServer _web;

    public ReportStore(string folder, Action<string> log)
    {
        _folder = folder;
        _log = log;
        _web = new WebServer(Answer, log);
    }

    public string Address => _web.Address;

    public void Dispose() => _web.Dispose();

    /// <summary>Saves a report. Returns its number, or 0 if it couldn't be saved.</summary>
    public ulong Save(MSG_BATTLE_REPORT report)
    {
        lock (_gate)
        {
            try
            {
                Directory.CreateDirectory(_folder);
                var kept = Directory.GetFiles(_folder).Select(static file => ulong.TryParse(Path.GetFileName(file), out var number) ? number : 0).Where(static number => number > 0).Order().ToList();
                var next = kept.LastOrDefault() + 1;
                SafeFile.Write(FileOf(next), report.ToByteArray());
                kept.SkipLast(_maxReports - 1).ToList().ForEach(number => File.Delete(FileOf(number)));
                return next;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                _log($"the report of battle {report.BattleId} can't be saved: {error.Message}");
                return 0;
            }
        }
    }

    /// <summary>The path of a report, as clients request it: date, hour, the game's id, and the report's number, which is enough to find it.</summary>
    [GeneratedRegex(@"^/storage/data_8days/\d{8}/\d{2}/\d+\.(\d{1,19})\.gz$")]
    private static partial Regex ReportPath();

    private string FileOf(ulong number) => Path.Combine(_folder, number.ToString());

    private WebAnswer Answer(WebCall call)
    {
        var name = ReportPath().Match(call.Path);
        var file = name.Success ? FileOf(ulong.Parse(name.Groups[1].Value)) : "";
        return call.Method == "GET" && File.Exists(file) ? new WebAnswer(File.ReadAllBytes(file)) : WebAnswer.Missing;
    }
}

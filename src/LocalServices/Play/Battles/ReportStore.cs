using System.Text.RegularExpressions;
using BattleServerMsg;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// Saves the latest reports of battles between players. Clients load a report over HTTP to replay the battle.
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
                var savedNumbers = Directory.GetFiles(_folder).Select(static file => ulong.TryParse(Path.GetFileName(file), out var number) ? number : 0).Where(static number => number > 0).Order().ToList();
                var next = savedNumbers.LastOrDefault() + 1;
                SafeFile.Write(FileOf(next), report.ToByteArray());
                savedNumbers.SkipLast(_maxReports - 1).ToList().ForEach(number => File.Delete(FileOf(number)));
                return next;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                _log($"the report of battle {report.BattleId} can't be saved: {error.Message}");
                return 0;
            }
        }
    }

    /// <summary>The path with which clients request a report. The digits before ".gz" are the report's number.</summary>
    [GeneratedRegex(@"^/storage/data_8days/\d{8}/\d{2}/\d+\.(\d{1,19})\.gz$")]
    private static partial Regex ReportPath();

    private string FileOf(ulong number) => Path.Combine(_folder, number.ToString());

    private WebAnswer Answer(WebCall call)
    {
        var match = ReportPath().Match(call.Path);
        var file = match.Success ? FileOf(ulong.Parse(match.Groups[1].Value)) : "";
        return call.Method == "GET" && File.Exists(file) ? new WebAnswer(File.ReadAllBytes(file)) : WebAnswer.Missing;
    }
}

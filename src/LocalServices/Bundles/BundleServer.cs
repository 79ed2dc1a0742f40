namespace Vantor.LocalServices;

/// <summary>
/// Gives out a set of bundles over HTTP, from a folder as the content builder packs it. Every version of the program gets the
/// same set; testers get that of the folder "test" in it.
/// </summary>
public sealed class BundleServer : IDisposable
{
    private readonly string _folder;
    private readonly Action<string> _note;
    private readonly WebServer _web;

    /// <param name="note">Hears what was given out; without it that goes to the log.</param>
    public BundleServer(string folder, Action<string> log, Action<string>? note = null)
    {
        _folder = folder;
        _note = note ?? log;
        _web = new WebServer(Answer, log);
    }

    public string Address => _web.Address;

    /// <summary>What goes wrong with the answer to a path, for tests.</summary>
    public Func<string, WebTrouble>? Trouble { set => _web.Trouble = value; }

    public void Dispose() => _web.Dispose();

    private WebAnswer Answer(WebCall call)
    {
        var name = Path.GetFileName(Uri.UnescapeDataString(call.Path));
        var file = Path.Combine(_folder, call.Path.StartsWith("/test/", StringComparison.Ordinal) ? "test" : "", name);
        var answer = call.Method == "GET" && name != "" && File.Exists(file) ? new WebAnswer(File.ReadAllBytes(file)) : WebAnswer.Missing;
        _note($"bundle server: {call.Path} {(answer != WebAnswer.Missing ? $"{answer.Body.Length} bytes" : "isn't there")}");
        return answer;
    }
}

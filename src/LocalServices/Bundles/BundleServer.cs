namespace Vantor.LocalServices;

/// <summary>
/// Serves bundles, the files with packed assets, from a folder that the content builder has filled. The program's version in the requested path is
/// ignored. If the path begins with "/test/", the file comes from the subfolder "test".
/// </summary>
public sealed class BundleServer : IDisposable
{
    private readonly string _folder;
    private readonly Action<string> _logInfo;
    private readonly WebServer _web;

    /// <param name="log">Called with errors.</param>
    /// <param name="logInfo">Called with each request and its result. The default is <paramref name="log"/>.</param>
    public BundleServer(string folder, Action<string> log, Action<string>? logInfo = null)
    {
        _folder = folder;
        _logInfo = logInfo ?? log;
        _web = new WebServer(Answer, log);
    }

    public string Address => _web.Address;

    /// <summary>Callback that returns the fault to simulate in the answer to a path. For tests.</summary>
    public Func<string, WebFault>? SimulatedFault { set => _web.SimulatedFault = value; }

    public void Dispose() => _web.Dispose();

    private WebAnswer Answer(WebCall call)
    {
        var name = Path.GetFileName(Uri.UnescapeDataString(call.Path));
        var file = Path.Combine(_folder, call.Path.StartsWith("/test/", StringComparison.Ordinal) ? "test" : "", name);
        var answer = call.Method == "GET" && name != "" && File.Exists(file) ? new WebAnswer(File.ReadAllBytes(file)) : WebAnswer.Missing;
        _logInfo($"bundle server: {call.Path} {(answer != WebAnswer.Missing ? $"{answer.Body.Length} bytes" : "doesn't exist")}");
        return answer;
    }
}

namespace Vantor.LocalServices;

/// <summary>
/// Gives out a set of bundles over HTTP, from a folder as the content builder packs it. Every version of the program gets the
/// same set; testers get that of the folder "test" in it.
/// </summary>
public sealed class BundleServer : IDisposable
{
    private readonly string _folder;
    private readonly Action<string> _log;
    private readonly WebServer _web;

    public BundleServer(string folder, Action<string> log)
    {
        _folder = folder;
        _log = log;
        _web = new WebServer(Answer);
    }

    public string Address => _web.Address;

    public void Dispose() => _web.Dispose();

    private byte[]? Answer(string method, string path)
    {
        var name = Path.GetFileName(Uri.UnescapeDataString(path));
        var file = Path.Combine(_folder, path.StartsWith("/test/", StringComparison.Ordinal) ? "test" : "", name);
        var body = method == "GET" && name != "" && File.Exists(file) ? File.ReadAllBytes(file) : null;
        _log($"bundle server: {path} {(body != null ? $"{body.Length} bytes" : "isn't there")}");
        return body;
    }
}

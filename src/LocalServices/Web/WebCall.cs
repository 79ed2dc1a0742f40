using System.Text;
using System.Web;

namespace Vantor.LocalServices;

/// <summary>What somebody asks of a <see cref="WebServer"/>.</summary>
/// <param name="Target">Path and query, as they came.</param>
/// <param name="Headers">By their names, whose case doesn't matter.</param>
internal sealed record WebCall(string Method, string Target, IReadOnlyDictionary<string, string> Headers, byte[] Body)
{
    private static readonly Dictionary<string, string> _nothing = [];

    private MultipartForm? _parts;

    public string Path => Target.Split('?')[0];

    public IReadOnlyDictionary<string, string> Query => Read(Target.Split('?', 2) is [_, var query] ? query : "");

    public bool IsMultipart => Header("Content-Type").StartsWith("multipart/form-data", StringComparison.OrdinalIgnoreCase);

    /// <summary>Empty where the body is no form.</summary>
    public IReadOnlyDictionary<string, string> Form =>
        IsMultipart ? Parts.Fields
        : Header("Content-Type").StartsWith("application/x-www-form-urlencoded", StringComparison.OrdinalIgnoreCase) ? Read(Encoding.UTF8.GetString(Body))
        : _nothing;

    /// <summary>The files that come with a form, by their names.</summary>
    public IReadOnlyDictionary<string, byte[]> Files => Parts.Files;

    private MultipartForm Parts => _parts ??= MultipartForm.Read(Header("Content-Type"), Body);

    /// <summary>Empty if it wasn't sent.</summary>
    public string Header(string name) => Headers.GetValueOrDefault(name, "");

    /// <summary>What was sent under a name, in the address of a GET and in the form of others. Empty if it wasn't.</summary>
    public string Field(string name) => (Method == "GET" ? Query : Form).GetValueOrDefault(name, "");

    private static Dictionary<string, string> Read(string pairs)
    {
        var read = HttpUtility.ParseQueryString(pairs);
        return read.AllKeys.OfType<string>().ToDictionary(static name => name, name => read[name] ?? "");
    }
}

using System.Text;
using System.Web;

namespace Vantor.LocalServices;

/// <summary>What somebody asks of a <see cref="WebServer"/>.</summary>
/// <param name="Target">Path and query, as they came.</param>
/// <param name="Headers">By their names, whose case doesn't matter.</param>
internal sealed record WebCall(string Method, string Target, IReadOnlyDictionary<string, string> Headers, byte[] Body)
{
    public string Path => Target.Split('?')[0];

    public IReadOnlyDictionary<string, string> Query => Read(Target.Split('?', 2) is [_, var query] ? query : "");

    /// <summary>The fields of a form, empty where the body is something else.</summary>
    public IReadOnlyDictionary<string, string> Form => Header("Content-Type").StartsWith("application/x-www-form-urlencoded", StringComparison.OrdinalIgnoreCase) ? Read(Encoding.UTF8.GetString(Body)) : Read("");

    /// <summary>Empty if it wasn't sent.</summary>
    public string Header(string name) => Headers.GetValueOrDefault(name, "");

    private static Dictionary<string, string> Read(string pairs)
    {
        var read = HttpUtility.ParseQueryString(pairs);
        return read.AllKeys.OfType<string>().ToDictionary(static name => name, name => read[name] ?? "");
    }
}

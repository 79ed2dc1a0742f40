using System.Text;
using System.Web;

namespace Vantor.LocalServices;

/// <summary>A request to a <see cref="WebServer"/>.</summary>
/// <param name="Target">Path and query, as they were sent.</param>
/// <param name="Headers">Headers by name. Upper and lower case don't matter.</param>
internal sealed record WebCall(string Method, string Target, IReadOnlyDictionary<string, string> Headers, byte[] Body)
{
    private static readonly Dictionary<string, string> _noFields = [];

    private MultipartForm? _parts;

    public string Path => Target.Split('?')[0];

    /// <summary>The parameters in the address, by name.</summary>
    public IReadOnlyDictionary<string, string> Query => ReadPairs(Target.Split('?', 2) is [_, var query] ? query : "");

    public bool IsMultipart => Header("Content-Type").StartsWith("multipart/form-data", StringComparison.OrdinalIgnoreCase);

    /// <summary>The fields of the form in the body; empty if there is none.</summary>
    public IReadOnlyDictionary<string, string> Form
    {
        get
        {
            if (IsMultipart)
            {
                return Parts.Fields;
            }
            var isForm = Header("Content-Type").StartsWith("application/x-www-form-urlencoded", StringComparison.OrdinalIgnoreCase);
            return isForm ? ReadPairs(Encoding.UTF8.GetString(Body)) : _noFields;
        }
    }

    /// <summary>The files of the form, by file name.</summary>
    public IReadOnlyDictionary<string, byte[]> Files => Parts.Files;

    private MultipartForm Parts => _parts ??= MultipartForm.Read(Header("Content-Type"), Body);

    /// <summary>Returns a header, or an empty text if it wasn't sent.</summary>
    public string Header(string name) => Headers.GetValueOrDefault(name, "");

    /// <summary>Returns a parameter, or an empty text if it wasn't sent.</summary>
    public string Field(string name) => (Method == "GET" ? Query : Form).GetValueOrDefault(name, "");

    /// <summary>Reads names and values in the form "name=value&amp;name=value".</summary>
    private static Dictionary<string, string> ReadPairs(string pairs)
    {
        var read = HttpUtility.ParseQueryString(pairs);
        return read.AllKeys.OfType<string>().ToDictionary(static name => name, name => read[name] ?? "");
    }
}

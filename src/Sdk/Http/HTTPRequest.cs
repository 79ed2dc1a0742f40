using System.Text;

namespace Vantor.SDK;

/// <summary>What is asked of one of the maker's services.</summary>
/// <param name="Path">Below the service's address; may have a query already.</param>
internal sealed record HTTPRequest(string Method, string Path)
{
    private static readonly IReadOnlyDictionary<string, string> _none = new Dictionary<string, string>();

    public const string Get = "GET";
    public const string Post = "POST";

    /// <summary>Scheme and host, and perhaps the beginning of the path.</summary>
    public string Domain { get; set; } = "";

    public IReadOnlyDictionary<string, string> Queries { get; init; } = _none;

    /// <summary>The fields of the body.</summary>
    public IReadOnlyDictionary<string, string> Form { get; init; } = _none;

    public IReadOnlyList<(string Field, string Name, byte[] Content)> Files { get; init; } = [];

    public Dictionary<string, string> Headers { get; init; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Seconds for the whole exchange.</summary>
    public double TimeLimit { get; init; } = 30;

    /// <summary>Sent once more after a failure, whichever server it goes to.</summary>
    public bool ShouldRetry { get; init; } = true;

    /// <summary>What comes back stands in no log and no report: it says who somebody is.</summary>
    public bool IsPrivate { get; init; }

    internal bool IsRetried { get; set; }

    public string URL
    {
        get
        {
            var query = string.Join('&', Queries.Select(static pair => $"{pair.Key}={URLEncodeHelper.EscapeURL(pair.Value)}"));
            return Domain + Path + (query == "" ? "" : (Path.Contains('?') ? "&" : "?") + query);
        }
    }

    /// <summary>For the log: a query may hold keys.</summary>
    public string URLWithoutQuery => URL.Split('?')[0];

    /// <summary>The body as it is sent, but for one with files.</summary>
    public byte[] Content => Encoding.ASCII.GetBytes(string.Join(
        '&', Form.Select(static pair => $"{URLEncodeHelper.EscapeData(pair.Key)}={URLEncodeHelper.EscapeData(pair.Value)}")));

    /// <summary>
    /// All that the request says, by name: in the path, the query and the form. The later ones win. In the path, what follows a
    /// repeated name or one without a value isn't read.
    /// </summary>
    public Dictionary<string, string> RawParameters
    {
        get
        {
            var all = new Dictionary<string, string>();
            foreach (var item in Path.Split('?') is [_, var query, ..] ? query.Split('&') : [])
            {
                if (item.Split('=', 2) is not [var key, var value] || !all.TryAdd(key, value))
                {
                    break;
                }
            }
            foreach (var (key, value) in Queries.Concat(Form))
            {
                all[key] = value;
            }
            return all;
        }
    }

    /// <summary>For one attempt, which adds headers of its own.</summary>
    internal HTTPRequest Copy() => this with { Headers = new(Headers, StringComparer.OrdinalIgnoreCase) };
}

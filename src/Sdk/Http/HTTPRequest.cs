namespace Vantor.SDK;

/// <summary>What is asked of one of the maker's services.</summary>
/// <param name="Path">Below the service's address; may have a query already.</param>
internal sealed record HTTPRequest(string Method, string Path)
{
    public const string Get = "GET";
    public const string Post = "POST";

    private const string _tag = "HTTPRequest-Builder";

    /// <summary>Scheme and host, and perhaps the beginning of the path.</summary>
    public string Domain { get; set; } = "";

    public IReadOnlyDictionary<string, string> Queries { get; init; } = new Dictionary<string, string>();

    public HTTPRequestHeaders Headers { get; init; } = new();

    public HTTPRequestBody? Body { get; init; }

    public HTTPRequestConfig Config { get; init; } = new();

    /// <summary>What comes back stands in no log and no report: it says who somebody is.</summary>
    public bool IsPrivate { get; init; }

    /// <summary>It has had its second try, or would have had one.</summary>
    public bool IsRetried { get; set; }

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

    /// <summary>
    /// All that the request says, by name: in the path, the query and the form. The later ones win. In the path, what follows a
    /// repeated name, one without a value or a backslash isn't read.
    /// </summary>
    public Dictionary<string, string> RawParameters
    {
        get
        {
            var all = new Dictionary<string, string>();
            foreach (var item in Path.Split('?', '\\') is [_, var query, ..] ? query.Split('&') : [])
            {
                if (item.Split('=', 2) is not [var key, var value] || !all.TryAdd(key, value))
                {
                    UniformLogger.Warn(_tag, "a parameter of the path has no value, or stands there twice");
                    break;
                }
            }
            all.AddAll(Queries);
            all.AddAll(Body?.Form ?? []);
            foreach (var key in all.Keys)
            {
                UniformLogger.Info(_tag, $"{key}");
            }
            return all;
        }
    }

    /// <summary>For one attempt, which adds headers of its own.</summary>
    public HTTPRequest Copy() => this with { Headers = new(Headers) };
}

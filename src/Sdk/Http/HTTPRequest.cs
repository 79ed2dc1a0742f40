namespace Vantor.SDK;

/// <summary>A request to a web service.</summary>
/// <param name="Path">Path below the address of the service, or the whole address if <see cref="Domain"/> is empty. It may already contain a query.</param>
internal sealed record HTTPRequest(string Method, string Path)
{
    public const string Get = "GET";
    public const string Post = "POST";

    private const string _tag = "HTTPRequest-Builder";

    /// <summary>Address of the service: the scheme, the host, and possibly the beginning of the path.</summary>
    public string Domain { get; set; } = "";

    public IReadOnlyDictionary<string, string> Queries { get; init; } = new Dictionary<string, string>();

    public HTTPRequestHeaders Headers { get; init; } = new();

    public HTTPRequestBody? Body { get; init; }

    public HTTPRequestConfig Config { get; init; } = new();

    /// <summary>Whether the answer contains personal data and must not appear in logs or reports.</summary>
    public bool IsPrivate { get; init; }

    /// <summary>Whether the request was already repeated. It isn't repeated a second time.</summary>
    public bool IsRetried { get; set; }

    public string URL
    {
        get
        {
            var query = string.Join('&', Queries.Select(static pair => $"{pair.Key}={URLEncodeHelper.EscapeURL(pair.Value)}"));
            return Domain + Path + (query == "" ? "" : (Path.Contains('?') ? "&" : "?") + query);
        }
    }

    /// <summary>The address for the log, without the query, which may contain keys.</summary>
    public string URLWithoutQuery => URL.Split('?')[0];

    /// <summary>
    /// The parameters that <see cref="SignHeadersBuilder"/> signs: those in the path, in <see cref="Queries"/> and in the form. If a name occurs more than
    /// once, <see cref="Queries"/> take precedence over the path, and the form over both.
    /// </summary>
    public Dictionary<string, string> RawParameters
    {
        get
        {
            var parameters = new Dictionary<string, string>();
            // Stops at a second "?", a backslash, a parameter without a value, or a repeated name.
            foreach (var item in Path.Split('?', '\\') is [_, var query, ..] ? query.Split('&') : [])
            {
                if (item.Split('=', 2) is not [var key, var value] || !parameters.TryAdd(key, value))
                {
                    UniformLogger.Warn(_tag, "a parameter of the path has no value, or occurs twice");
                    break;
                }
            }
            parameters.AddAll(Queries);
            parameters.AddAll(Body?.Form ?? []);
            foreach (var key in parameters.Keys)
            {
                UniformLogger.Info(_tag, $"{key}");
            }
            return parameters;
        }
    }

    /// <summary>Returns a copy for one attempt, to which headers can be added.</summary>
    public HTTPRequest Copy() => this with { Headers = new(Headers) };
}

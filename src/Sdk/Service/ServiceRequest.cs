namespace Vantor.SDK;

/// <summary>A request to a service behind the gateway.</summary>
/// <param name="ServiceURLBuilder">Provides the path. Its servers are ignored, because the request goes to the gateway.</param>
internal sealed record ServiceRequest(RequestMethod Method, ServiceURLBuilder ServiceURLBuilder)
{
    /// <summary>The parameters. They are in the query of a GET request, and in the form of all others.</summary>
    public IReadOnlyDictionary<string, string> Parameters { get; init; } = new Dictionary<string, string>();

    public HTTPRequestHeaders Heads { get; init; } = new();

    /// <summary>Parameters for the query of a request that also has a form.</summary>
    public IReadOnlyDictionary<string, string> Queries { get; init; } = new Dictionary<string, string>();
}

namespace Vantor.SDK;

/// <summary>A request to a service behind the gateway.</summary>
/// <param name="ServiceURLBuilder">Provides the path. Its servers are ignored, because the request goes to the gateway.</param>
internal sealed record ServiceRequest(RequestMethod Method, ServiceURLBuilder ServiceURLBuilder)
{
    /// <summary>The parameters. A GET request has them in its address, every other request in its body, as a form.</summary>
    public IReadOnlyDictionary<string, string> Parameters { get; init; } = new Dictionary<string, string>();

    public HTTPRequestHeaders Headers { get; init; } = new();

    /// <summary>Further parameters, in the address of a request with a body. A GET request ignores them.</summary>
    public IReadOnlyDictionary<string, string> Queries { get; init; } = new Dictionary<string, string>();
}

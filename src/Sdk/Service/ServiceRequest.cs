namespace Vantor.SDK;

/// <summary>What is asked of a service behind the gateway.</summary>
/// <param name="ServiceURLBuilder">Says the path. The servers are always those of the gateway.</param>
internal sealed record ServiceRequest(RequestMethod Method, ServiceURLBuilder ServiceURLBuilder)
{
    /// <summary>They stand in the address of a GET, and in the form of everything else.</summary>
    public IReadOnlyDictionary<string, string> Parameters { get; init; } = new Dictionary<string, string>();

    public HTTPRequestHeaders Heads { get; init; } = new();

    /// <summary>What stands in the address besides a form.</summary>
    public IReadOnlyDictionary<string, string> Queries { get; init; } = new Dictionary<string, string>();
}

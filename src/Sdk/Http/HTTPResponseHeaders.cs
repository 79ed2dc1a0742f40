namespace Vantor.SDK;

/// <summary>The headers of an answer from a web service.</summary>
/// <param name="headers">A dictionary whose keys aren't case-sensitive.</param>
internal sealed class HTTPResponseHeaders(IReadOnlyDictionary<string, string> headers)
{
    public bool Contains(string name) => headers.ContainsKey(name);

    /// <summary>Returns the value of a header; empty if it is missing.</summary>
    public string Get(string name) => headers.GetValueOrDefault(name, "");

    public override string ToString() => string.Join(", ", headers.Select(static header => $"{header.Key}: {header.Value}"));
}

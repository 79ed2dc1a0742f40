namespace Vantor.SDK;

/// <param name="headers">By names in any spelling.</param>
internal sealed class HTTPResponseHeaders(IReadOnlyDictionary<string, string> headers)
{
    public bool Contains(string name) => headers.ContainsKey(name);

    /// <summary>Empty for one that isn't there.</summary>
    public string Get(string name) => headers.GetValueOrDefault(name, "");

    public override string ToString() => string.Join(", ", headers.Select(static header => $"{header.Key}: {header.Value}"));
}

using System.Collections;

namespace Vantor.SDK;

/// <summary>The headers of a request. Their names aren't case-sensitive.</summary>
internal sealed class HTTPRequestHeaders : IEnumerable<KeyValuePair<string, string>>
{
    private readonly Dictionary<string, string> _headers = new(StringComparer.OrdinalIgnoreCase);

    public HTTPRequestHeaders(params IEnumerable<KeyValuePair<string, string>> headers) => AddHeaders(headers);

    public bool Contains(string name) => _headers.ContainsKey(name);

    /// <exception cref="ArgumentException">There is already a header with this name.</exception>
    public void AddHeader(string name, string value) => _headers.Add(name, value);

    /// <summary>Adds headers. They replace existing ones with the same names.</summary>
    public void AddHeaders(IEnumerable<KeyValuePair<string, string>> headers) => _headers.AddAll(headers);

    /// <summary>Returns only the names, because some values are secret.</summary>
    public override string ToString() => string.Join(' ', _headers.Keys);

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => _headers.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

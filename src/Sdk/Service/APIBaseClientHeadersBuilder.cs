namespace Vantor.SDK;

/// <summary>Creates the headers that identify the sender of a request and protect it against changes.</summary>
internal interface APIBaseClientHeadersBuilder
{
    IEnumerable<KeyValuePair<string, string>> Build(HTTPRequest request);
}

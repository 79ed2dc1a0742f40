namespace Vantor.SDK;

/// <summary>Signs a request: the headers say who sends it, and that nobody has changed it.</summary>
internal interface APIBaseClientHeadersBuilder
{
    IEnumerable<KeyValuePair<string, string>> Build(HTTPRequest request);
}

namespace Vantor.SDK;

/// <summary>Creates the headers that identify the game, signed with its key. Used for services that aren't reached through the common gateway.</summary>
internal sealed class SignHeadersBuilder(ServiceDefaultCommonHeadsBuilder commonHeadsBuilder) : APIBaseClientHeadersBuilder
{
    public IEnumerable<KeyValuePair<string, string>> Build(HTTPRequest request) =>
        commonHeadsBuilder.Build(new Uri(request.URL).AbsolutePath.Replace("/api/", ""), request.RawParameters); // the path is signed without "/api/"
}

namespace Vantor.SDK;

/// <summary>Picks what of a request is signed in the older way: where it goes, and all that it says.</summary>
internal sealed class SignHeadersBuilder(ServiceDefaultCommonHeadsBuilder commonHeadsBuilder) : APIBaseClientHeadersBuilder
{
    public IEnumerable<KeyValuePair<string, string>> Build(HTTPRequest request) =>
        commonHeadsBuilder.Build(new Uri(request.URL).AbsolutePath.Replace("/api/", ""), request.RawParameters);
}

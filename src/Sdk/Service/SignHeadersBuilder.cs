namespace Vantor.SDK;

/// <summary>Creates the headers with the older signature from a request's path and parameters.</summary>
internal sealed class SignHeadersBuilder(ServiceDefaultCommonHeadsBuilder commonHeadsBuilder) : APIBaseClientHeadersBuilder
{
    public IEnumerable<KeyValuePair<string, string>> Build(HTTPRequest request) =>
        commonHeadsBuilder.Build(new Uri(request.URL).AbsolutePath.Replace("/api/", ""), request.RawParameters);
}

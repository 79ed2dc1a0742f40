namespace Vantor.SDK;

/// <summary>For a service that has one address.</summary>
/// <param name="baseUrl">Empty if requests bring the whole address with them.</param>
internal sealed class SingleLinkAPIBaseClient(string baseUrl = "", APIBaseClientHeadersBuilder? headersBuilder = null) : APIBaseClient(headersBuilder)
{
    public override Task<HTTPResponse> Send(HTTPRequest request)
    {
        request.Domain = baseUrl;
        return RestAPIClient.Request(request);
    }
}

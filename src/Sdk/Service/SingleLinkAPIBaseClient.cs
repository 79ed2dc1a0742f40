namespace Vantor.SDK;

/// <summary>The client for a service with a single address.</summary>
/// <param name="baseUrl">Address of the service; empty if each request contains the whole address.</param>
internal sealed class SingleLinkAPIBaseClient(string baseUrl = "", APIBaseClientHeadersBuilder? headersBuilder = null) : APIBaseClient(headersBuilder)
{
    public override Task<HTTPResponse> Send(HTTPRequest request)
    {
        request.Domain = baseUrl;
        return RestAPIClient.Request(request);
    }
}

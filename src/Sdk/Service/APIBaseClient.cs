namespace Vantor.SDK;

/// <summary>
/// Base class of the clients that send requests to a web service. Adds the headers, logs all requests, and adds failures to the statistics.
/// </summary>
internal abstract class APIBaseClient
{
    /// <param name="headersBuilder">Creates the headers; null if the service doesn't require any.</param>
    protected APIBaseClient(APIBaseClientHeadersBuilder? headersBuilder)
    {
        if (headersBuilder != null)
        {
            AddHTTPInterceptor(new APIBaseClientHeadersInterceptor(headersBuilder));
        }
        AddHTTPInterceptor(new HTTPLogInterceptor());
        AddHTTPInterceptor(new EventCollectionLogInterceptor());
    }

    protected HTTPClient RestAPIClient { get; } = new();

    public void AddHTTPInterceptor(HTTPInterceptor interceptor) => RestAPIClient.AddHTTPInterceptor(interceptor);

    /// <summary>Sends a request. An answer with the status 401 is returned as well, because its text says why the service has refused.</summary>
    /// <exception cref="HTTPException">None of the service's servers has answered, or the last answer has another status of 400 or more.</exception>
    public abstract Task<HTTPResponse> Send(HTTPRequest request);
}

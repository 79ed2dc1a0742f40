namespace Vantor.SDK;

/// <summary>Sends requests to a service, with the headers that it wants. What fails is told in the log, and to whoever collects events.</summary>
internal abstract class APIBaseClient
{
    /// <param name="headersBuilder">Null for a service that asks for none.</param>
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

    /// <exception cref="HTTPException">No server has answered, or one with a status of 400 or more, except 401.</exception>
    public abstract Task<HTTPResponse> Send(HTTPRequest request);
}

namespace Vantor.SDK;

/// <summary>A call to the maker's gateway, which tells by an error of the request layer what has become of it.</summary>
internal sealed class ServiceCall
{
    private const string _accountVersion = "2.3";

    private readonly APIBaseClient _gateway;

    public ServiceCall(VantorConfiguration configuration)
    {
        _gateway = APIBaseClient.CreateGateway(configuration);
        _gateway.AddHTTPInterceptor(new HTTPCustomCommonInterceptor());
    }

    public static ServiceCall CreateAccountAPIServiceCall(VantorConfiguration configuration)
    {
        var call = new ServiceCall(configuration);
        call._gateway.AddHTTPInterceptor(new APIVersionInterceptor(_accountVersion));
        return call;
    }

    /// <returns>The answer's body, empty if there was an error.</returns>
    public async Task<(VantorError Error, string Text)> Call(HTTPRequest request)
    {
        try
        {
            var response = await _gateway.Send(request with { ShouldRetry = false });
            return response.Code == 200 ? (VantorError.NoneError, response.Body) : (new(VantorError.Refused), "");
        }
        catch (HTTPException error)
        {
            return (new(error.Error == HTTPException.NoDomain ? VantorError.NoAddress : VantorError.NoConnection), "");
        }
    }
}

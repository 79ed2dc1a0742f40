namespace Vantor.SDK;

/// <summary>A call to the gateway that says who asks: which game, which SDK, and which version of the service is meant.</summary>
internal sealed class ServiceCall : ServiceAPIGatewayClient
{
    private const string _accountVersion = "2.3";

    public ServiceCall(VantorConfiguration configuration)
        : base(configuration) => AddHTTPInterceptor(new HTTPCustomCommonInterceptor());

    public static ServiceCall CreateAccountAPIServiceCall(VantorConfiguration configuration)
    {
        var call = new ServiceCall(configuration);
        call.AddHTTPInterceptor(new APIVersionInterceptor(_accountVersion));
        return call;
    }

    /// <summary>Asks the account services.</summary>
    /// <param name="listener">Says what the answer means.</param>
    public static async Task<(VantorError Error, T? Result)> CallAccountAPI<T>(
        RequestMethod method, string path, IReadOnlyDictionary<string, string> parameters, ServiceBaseListener<T> listener)
    {
        var address = ServiceURLBuilderManager.SharedInstance.GetServiceUrlBuilder(RuleType.UMS, path);
        var (error, text) = await CreateAccountAPIServiceCall(VantorConfigurationManager.Configuration).Call(new(method, address) { Parameters = parameters });
        return listener.OnFinished(error, text);
    }
}

namespace Vantor.SDK;

/// <summary>Calls services through the gateway, with headers for the game, the SDK's version and, if needed, the service's version.</summary>
internal sealed class ServiceCall : ServiceAPIGatewayClient
{
    /// <summary>Version of the account services that the SDK expects.</summary>
    private const string _accountVersion = "2.3";

    public ServiceCall(VantorConfiguration configuration)
        : base(configuration) => AddHTTPInterceptor(new HTTPCustomCommonInterceptor());

    public static ServiceCall CreateAccountAPIServiceCall(VantorConfiguration configuration)
    {
        var call = new ServiceCall(configuration);
        call.AddHTTPInterceptor(new APIVersionInterceptor(_accountVersion));
        return call;
    }

    /// <summary>Calls an account service through the gateway.</summary>
    /// <param name="path">Path of the service on the gateway.</param>
    /// <param name="listener">Reads the result from the answer.</param>
    public static async Task<(VantorError Error, T? Result)> CallAccountAPI<T>(
        RequestMethod method, string path, IReadOnlyDictionary<string, string> parameters, ServiceBaseListener<T> listener)
    {
        // Only the path of this address is used, because the request goes to the gateway.
        var address = ServiceURLBuilderManager.SharedInstance.GetServiceUrlBuilder(RuleType.UMS, path);
        var (error, text) = await CreateAccountAPIServiceCall(VantorConfigurationManager.Configuration).Call(new(method, address) { Parameters = parameters });
        return listener.OnFinished(error, text);
    }
}

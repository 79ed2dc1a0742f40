namespace Vantor.SDK;

/// <summary>Creates the clients through which the SDK calls services.</summary>
internal static class ServiceFactory
{
    /// <param name="useGateway">
    /// Whether to use the gateway, the publisher's server in front of its web services. Without it, each request must contain the whole address, and
    /// isn't signed.
    /// </param>
    public static LegacyServiceClient CreateService(VantorConfiguration configuration, bool useGateway, bool shouldRetry = true) =>
        new(useGateway ? new APIGatewayMultiLinkAPIBaseClient(configuration) : new SingleLinkAPIBaseClient(), shouldRetry);
}

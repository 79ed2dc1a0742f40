namespace Vantor.SDK;

internal static class ServiceFactory
{
    /// <param name="useGateway">Otherwise each request goes to the whole address that it is given, without a signature.</param>
    public static LegacyServiceClient CreateService(VantorConfiguration configuration, bool useGateway, bool shouldRetry = true) =>
        new(useGateway ? new APIGatewayMultiLinkAPIBaseClient(configuration) : new SingleLinkAPIBaseClient(), shouldRetry);
}

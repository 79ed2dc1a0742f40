namespace Vantor.SDK;

/// <summary>The client of the service for regional legal requirements. The SDK doesn't send it any requests yet.</summary>
internal sealed class RiskManagementService
{
    public LegacyServiceClient Client { get; } = ServiceFactory.CreateService(VantorConfigurationManager.Configuration, useGateway: false);

    public ServiceURLMatcher ServiceUrlMatcher { get; } = new RegionServiceURLMatcher(ServiceURLMatcherContext.Current);
}

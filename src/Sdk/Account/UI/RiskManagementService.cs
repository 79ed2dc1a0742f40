namespace Vantor.SDK;

/// <summary>The maker's service for what a region demands. The SDK has nothing to ask it yet.</summary>
internal sealed class RiskManagementService
{
    public LegacyServiceClient Client { get; } = ServiceFactory.CreateService(VantorConfigurationManager.Configuration, useGateway: false);

    public ServiceURLMatcher ServiceUrlMatcher { get; } = new RegionServiceURLMatcher(ServiceURLMatcherContext.Current);
}

namespace Vantor.SDK;

/// <summary>The maker's service for what a region demands. The SDK has nothing to ask it yet.</summary>
public sealed class RiskManagementService
{
    public LegacyServiceClient Client { get; } = ServiceFactory.CreateService(VantorConfiguration.Current, useGateway: false);
}

namespace Vantor.SDK;

/// <summary>The legal requirements for the account panels, which depend on the region.</summary>
public sealed class VantorCompliance : AbstractBaseModule
{
    /// <summary>The client of the service for these requirements. The SDK doesn't send it any requests yet.</summary>
    internal RiskManagementService RiskManagement { get; } = new();
}

namespace Vantor.SDK;

/// <summary>The account panels' module for regional legal requirements. Nothing uses it yet.</summary>
public sealed class VantorCompliance : AbstractBaseModule
{
    /// <summary>The client of the service for these requirements. The SDK doesn't send any requests with it yet.</summary>
    internal RiskManagementService RiskManagement { get; } = new();
}

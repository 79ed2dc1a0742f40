namespace Vantor.SDK;

/// <summary>The account panels' module for regional legal requirements. So far, it only creates the client of their service.</summary>
public sealed class VantorCompliance : AbstractBaseModule
{
    /// <summary>The SDK doesn't send any requests with this client yet.</summary>
    internal RiskManagementService RiskManagement { get; } = new();
}

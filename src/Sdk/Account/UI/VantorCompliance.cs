namespace Vantor.SDK;

/// <summary>What the account screens must observe, region by region.</summary>
public sealed class VantorCompliance : AbstractBaseModule
{
    internal RiskManagementService RiskManagement { get; } = new();
}

namespace Vantor.SDK;

/// <summary>The legal requirements for the account panels, which depend on the region.</summary>
public sealed class VantorCompliance : AbstractBaseModule
{
    internal RiskManagementService RiskManagement { get; } = new();
}

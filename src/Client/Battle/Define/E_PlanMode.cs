namespace Vantor.Battle.Define;

/// <summary>How a building fights.</summary>
public enum E_PlanMode
{
    ATk,
    DEF,
}

namespace Vantor.Battle.Define;

/// <summary>What the heroes stationed in a building do: attack, or guard the building.</summary>
public enum E_PlanMode
{
    ATk,
    DEF,
}

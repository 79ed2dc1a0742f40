namespace Vantor.Battle.Define;

/// <summary>What the heroes stationed in a building do: set out and attack all enemies, or stay and fight only those near the building.</summary>
public enum E_PlanMode
{
    ATk,
    DEF,
}

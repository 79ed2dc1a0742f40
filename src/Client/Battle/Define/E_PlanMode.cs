namespace Vantor.Battle.Define;

/// <summary>What the heroes stationed in a building do: attack all enemies, or only those near the building.</summary>
public enum E_PlanMode
{
    ATk,
    DEF,
}

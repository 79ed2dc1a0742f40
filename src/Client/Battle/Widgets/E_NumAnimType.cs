namespace Vantor.Battle.Widgets;

/// <summary>How a number over a unit looks and moves.</summary>
public enum E_NumAnimType
{
    Crit,
    Treatment,
    Skill,
    Miss,
    Common,
    Loss,
}

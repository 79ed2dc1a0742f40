namespace Vantor.Battle.Define;

/// <summary>The shape of a line that a behaviour draws from one entity to another.</summary>
public enum E_SetLineType
{
    LineSegment,
    BazierCurve,
}

namespace Vantor.Battle.Define;

/// <summary>The shape of a line.</summary>
public enum E_SetLineType
{
    LineSegment,
    BazierCurve,
}

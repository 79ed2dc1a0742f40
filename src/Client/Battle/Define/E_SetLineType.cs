namespace Vantor.Battle.Define;

/// <summary>How a line runs.</summary>
public enum E_SetLineType
{
    LineSegment,
    BazierCurve,
}

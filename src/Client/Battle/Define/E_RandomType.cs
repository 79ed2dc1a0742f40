namespace Vantor.Battle.Define;

/// <summary>The area in which the control points of a random curve are scattered.</summary>
public enum E_RandomType
{
    /// <summary>The points aren't scattered.</summary>
    eNull,
    Line,
    InsideXYCircle,
    InsideXZCircle,
    InsideZYCircle,
    InsideSphere,
    OnSphere,
}

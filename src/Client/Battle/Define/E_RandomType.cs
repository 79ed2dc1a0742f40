namespace Vantor.Battle.Define;

/// <summary>The area in which points are scattered.</summary>
public enum E_RandomType
{
    eNull,
    Line,
    InsideXYCircle,
    InsideXZCircle,
    InsideZYCircle,
    InsideSphere,
    OnSphere,
}

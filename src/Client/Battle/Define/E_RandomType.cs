namespace Vantor.Battle.Define;

/// <summary>Where points are scattered.</summary>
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

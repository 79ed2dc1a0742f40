namespace Vantor.Data.Scheme.Mgr;

/// <summary>A place on the ladder of an arena: a class and a step in it, both from 0.</summary>
public sealed class ClassInfo
{
    public int ClassId;
    public int SubId;
}

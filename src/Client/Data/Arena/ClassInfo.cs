namespace Vantor.Data.Scheme.Mgr;

/// <summary>A rank in an arena: a class and a step within the class, both counted from 0.</summary>
public sealed class ClassInfo
{
    public int ClassId;
    public int SubId;
}

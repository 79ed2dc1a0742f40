namespace Vantor.Data.Scheme.Mgr;

/// <summary>A rank in an arena: a class and a step within the class, both counted from 0.</summary>
public sealed class ClassInfo
{
    /// <summary>Index of the class, from 0.</summary>
    public int ClassId;

    /// <summary>Index of the step in the class, from 0.</summary>
    public int SubId;
}
